using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Events;

/// <summary>A ranking, and at its foot the player's own row as long as its place in the list is out of view.</summary>
sealed class RankingTab : Component, IUpdate
{
    readonly ScrollView view = new(0, 0) { Anchors = Anchors.Fill };
    readonly RankingDynamicContentPanel list;
    readonly Rect own;
    int place;

    public RankingTab(Func<ScrollView, RankingDynamicContentPanel> makeList, Rect own)
    {
        list = makeList(view);
        this.own = own;
        (own.Anchors, own.Y, own.Active) = (Anchors.Bottom, RankRow.Tallness / 2 + 2, false);
    }

    public Rect Build(float top, float bottom) => new() { Anchors = Anchors.Fill, Margins = new(0, bottom, 0, top), Components = { this }, Children = { view, own } };

    /// <param name="place">The player's own, from 1; 0 for who isn't in the list.</param>
    public void Show(int rows, int place)
    {
        this.place = place;
        // The last places can be seen above the player's own row.
        list.padding = list.padding with { Bottom = place > 0 ? RankRow.Tallness + 24 : 12 };
        list.Init(rows);
        Update();
    }

    public void Refresh() => list.RefreshItems();

    public void HideOwn() => own.Active = (place = 0) > 0;

    public void Update() => own.Active = place > 0 && !list.FindItem(place - 1);
}
