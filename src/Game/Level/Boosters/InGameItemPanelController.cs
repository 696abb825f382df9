using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Module_3Match.InGameManager;

namespace Velmorra.Level;

/// <summary>A row of boosters of which the chosen one stays bright while all else is dark.</summary>
public sealed class InGameItemPanelController : Rect
{
    const int Options = 4, Above = 1;
    const float Darkness = 0.82f, Seconds = 0.4f, Between = 122;

    static readonly ItemType[] kinds = [ItemType.BoosterHammer, ItemType.BoosterHBomb, ItemType.BoosterVBomb, ItemType.BoosterShuffle];

    readonly Image blackScreen = new(Solid.Sprite) { Size = Screen.Size * 2, Color = Look.Plum, Alpha = 0 };
    readonly List<Rect> copiedItems = [];
    readonly Image cashedEff = new("Fx_Glow", 190, 190) { Color = Color.Hex(0xffe27a), Active = false };
    int lastSelected = -1;

    public InGameItemPanelController(BoosterEnabler enabler) : base(680, 130)
    {
        for (int i = 0; i <= Options; i++) Children.Add(Item(i, enabler));
        Children.Add(blackScreen);
        Children.Add(cashedEff);
        for (int i = 0; i <= Options; i++)
        {
            var copy = Item(i, enabler);
            copy.Components.Add(new Canvas { SortingOrder = Above });
            copy.Active = false;
            copiedItems.Add(copy);
            Children.Add(copy);
        }
    }

    static Rect Item(int index, BoosterEnabler enabler)
    {
        Rect item = IsOptionItem(index) ? new BtnOption() : new InGameItemButton(kinds[index], index + 1, enabler);
        item.X = (index - 2) * Between;
        return item;
    }

    public static bool IsOptionItem(int index) => index == Options;

    public void Show(int index)
    {
        if (InGameManager.Instance.state != GameState.Play) return;
        Hide();
        BoardManager.Instance.inputHolders.Add(this);
        ShowBlackScreen();
        copiedItems[index].Active = true;
        cashedEff.Active = !IsOptionItem(index);
        cashedEff.X = copiedItems[index].X;
        lastSelected = index;
    }

    public void Hide()
    {
        if (lastSelected < 0) return;
        BoardManager.Instance.inputHolders.Remove(this);
        DeActiveCopyOfItems();
        HideBlackScreen();
        HideButtonEff();
        lastSelected = -1;
    }

    public void ShowBlackScreen() => Darken(Darkness);

    public void HideBlackScreen() => Darken(0);

    public void HideButtonEff() => cashedEff.Active = false;

    public void DeActiveCopyOfItems()
    {
        foreach (var copy in copiedItems) copy.Active = false;
    }

    void Darken(float alpha)
    {
        blackScreen.CatchesTouches = alpha > 0;
        Tweens.KillAll(blackScreen);
        blackScreen.FadeTo(alpha, Seconds);
    }
}
