using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>
/// A ranking of all players or of all teams. The row of the player, or of the player's team, is pinned below the list while its place in
/// the list is out of view.
/// </summary>
abstract class RankingTab : Component, IUpdate
{
    /// <summary>The space between the list and the lobby's bar below it.</summary>
    const float Foot = 12;

    readonly ScrollView view = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, Foot, 0, 0), Behind = Look.Page };
    readonly RankingDynamicContentPanel list;
    readonly Rect own;
    readonly Image pinnedEdge = RankRow.PinnedEdge(Foot, bottom: Foot);

    /// <summary>The place of the player's own row in the list, from 1; 0 if it isn't there.</summary>
    int place;

    /// <summary>The number of rows to fill the list with when its tab opens. Null if the list is up to date.</summary>
    int? due;

    protected RankingTab(Func<ScrollView, RankingDynamicContentPanel> makeList, Rect own)
    {
        list = makeList(view);
        this.own = own;
        (own.Anchors, own.Y, own.Active) = (Anchors.Bottom, RankRow.Tallness / 2 + Foot, false);
        pinnedEdge.Color = Look.Page;
    }

    public static bool IsOffline => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline;

    /// <summary>
    /// Called when a request to the server begins, and when the rows may have changed: the page may have to cover or uncover the list.
    /// </summary>
    public Action? Changed { get; set; }
    public bool IsAsking { get; private set; }

    /// <summary>
    /// The rows of the ranking, best first. The server sends only some rows of a long ranking. Null before its first reply.
    /// </summary>
    public abstract List<RankInfo>? Rows { get; }

    protected abstract bool IsDue { get; }
    protected abstract void Ask(Action answered);
    protected abstract bool IsOwn(RankInfo row);

    /// <summary>Stores the player's own rank, and shows it; 0 if the player isn't in the list.</summary>
    protected abstract void SetOwn(int rank);

    public Rect Build(float top, float bottom) => new()
    {
        Anchors = Anchors.Fill, Margins = new(0, bottom, 0, top), Components = { this },
        Children = { view, pinnedEdge, own },
    };

    public void FetchIfDue()
    {
        if (!IsAsking && (IsDue || Rows == null)) Fetch();
    }

    public void Fetch()
    {
        IsAsking = true;
        Changed?.Invoke();
        Ask(() =>
        {
            IsAsking = false;
            if (!IsDestroyed) Show();
        });
    }

    public void Show()
    {
        Changed?.Invoke();
        place = 0;
        if (Rows is not { } rows) SetOwn(0);
        else if (!IsOffline)
        {
            place = 1 + rows.FindIndex(IsOwn);
            SetOwn(place > 0 ? rows[place - 1].rank : 0);
            // The list gets room at its end, so that its last places can be scrolled out from behind the player's own row.
            list.padding = list.padding with { Bottom = place > 0 ? RankRow.Tallness + 24 : 12 };
            due = rows.Count;
            if (Object.Active) Fill();
        }
        Update();
    }

    /// <summary>Fills the list, if its rows have changed. Called only while the tab is open.</summary>
    void Fill()
    {
        if (due is not { } count) return;
        due = null;
        list.Init(count);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Fill();
    }

    public void Refresh() => list.RefreshItems();

    public void Update() => pinnedEdge.Active = own.Active = place > 0 && !list.FindItem(place - 1);
}
