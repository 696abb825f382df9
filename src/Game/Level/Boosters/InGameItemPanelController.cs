/*
 * Shows a row of four boosters and an options button, and can make one of them stand out while the
 * rest goes dark. The row is built twice: plain items lie under a dark cover, and hidden bright
 * copies lie above it, each with a panel of words. Show first calls Hide, then lights one copy and
 * its panel and holds the board's input; Hide undoes this. Both go by lastSelected, where -1 means
 * that nothing stands out.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Module_3Match.InGameManager;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>
/// Another kind of booster row: the chosen booster stays bright while all else is dark. No level uses it yet. The row
/// below the board is <see cref="BoosterBar"/>.
/// </summary>
public sealed class InGameItemPanelController : Rect
{
    /// <summary>
    /// Options is the index of the options button and also the number of boosters before it, so
    /// loops up to and including it make five items.
    /// </summary>
    const int Options = 4, Above = 1;
    const float Darkness = 0.82f, Seconds = 0.4f, Between = 122;

    /// <summary>
    /// The order matters: ScreenOf casts the same index to Booster.Type for the words, and the
    /// button passes the index plus one to the enabler. Reordering this list alone would give a
    /// booster the wrong text.
    /// </summary>
    static readonly ItemType[] kinds = [ItemType.BoosterHammer, ItemType.BoosterHBomb, ItemType.BoosterVBomb, ItemType.BoosterShuffle];

    /// <summary>The animations of the gear button: the gear turns when it is chosen, and turns back later.</summary>
    static readonly Clip[] optionClips =
    [
        new("Rest"),
        new("Show", 0.3f) { Rotate("Options/Icon", (0, 0), (0.3f, -90, Ease.OutBack)), Rotate("Options bright/Icon", (0, 0), (0.3f, -90, Ease.OutBack)) },
        new("Hide", 0.3f) { Rotate("Options/Icon", (0, -90), (0.3f, 0, Ease.OutBack)), Then("Rest") },
    ];

    readonly Image blackScreen = new(Solid.Sprite) { Size = Screen.Size * 2, Color = Look.Plum, Alpha = 0 };
    readonly List<Rect> copiedItems = [], itemScreens = [];
    readonly Animator optionAnimator = new(optionClips);
    readonly Image cashedEff = new("Fx_Glow", 190, 190) { Color = Color.Hex(0xffe27a), Active = false };
    int lastSelected = -1;

    public InGameItemPanelController(BoosterEnabler enabler) : base(680, 130)
    {
        Components.Add(optionAnimator);
        for (int i = 0; i <= Options; i++) Children.Add(Item(i, enabler));
        Children.Add(blackScreen);
        Children.Add(cashedEff);
        for (int i = 0; i <= Options; i++)
        {
            var copy = Item(i, enabler);
            // The clips find the second gear by the path "Options bright/Icon", so this suffix
            // must match theirs for both gears to turn together.
            copy.Name += " bright";
            copiedItems.Add(copy);
            itemScreens.Add(ScreenOf(i));
        }
        foreach (var part in copiedItems.Concat(itemScreens))
        {
            // A sorting order of its own lifts the part above the cover, which stays in the row's
            // order.
            part.Components.Add(new Canvas { SortingOrder = Above });
            part.Active = false;
            Children.Add(part);
        }
    }

    static Rect Item(int index, BoosterEnabler enabler)
    {
        // Items stand 122 apart around the middle one: index 0 lies at (0 - 2) * 122 = -244 and
        // index 4 at 244.
        Rect item = IsOptionItem(index) ? new BtnOption() : new InGameItemButton(kinds[index], index + 1, enabler);
        (item.Name, item.X) = (IsOptionItem(index) ? "Options" : kinds[index].ToString(), (index - 2) * Between);
        return item;
    }

    /// <summary>Makes the panel above the row that says what an item is and does.</summary>
    static Panel ScreenOf(int index)
    {
        // For the options button this cast has no meaning, and its branch below doesn't use it.
        var kind = (Booster.Type)index;
        SceneObject[] words = IsOptionItem(index)
            ? [new Label(Look.Headline) { Term = "Level_Paused", Width = 540 }]
            :
            [
                new Label(Look.Headline) { Term = $"Booster_Name_{kind}", Y = 24, Width = 540 },
                new Label(Look.Body) { Term = $"InGame_Use_{kind}", Y = -22, Width = 540 },
            ];
        return new(Look.Cream, 600, 120) { Y = 150, CatchesTouches = false, Children = { words } };
    }

    public static bool IsOptionItem(int index) => index == Options;

    public void Show(int index)
    {
        if (InGameManager.Instance.state != GameState.Play) return;
        // Clears the previous choice, so that at most one copy is bright and the panel isn't left
        // among the input holders for an earlier one.
        Hide();
        BoardManager.Instance.inputHolders.Add(this);
        ShowBlackScreen();
        copiedItems[index].Active = itemScreens[index].Active = true;
        if (IsOptionItem(index)) optionAnimator.Play("Show");
        cashedEff.Active = !IsOptionItem(index);
        cashedEff.X = copiedItems[index].X;
        lastSelected = index;
    }

    public void Hide()
    {
        // Makes a call without a matching Show harmless, such as the one Show makes the first
        // time.
        if (lastSelected < 0) return;
        BoardManager.Instance.inputHolders.Remove(this);
        if (IsOptionItem(lastSelected)) optionAnimator.Play("Hide");
        DeActiveCopyOfItems();
        DeActiveItemScreens();
        HideBlackScreen();
        HideButtonEff();
        // Reset last, because the test for the options button above still needs the old index.
        lastSelected = -1;
    }

    public void ShowBlackScreen() => Darken(Darkness);

    public void HideBlackScreen() => Darken(0);

    public void HideButtonEff() => cashedEff.Active = false;

    public void DeActiveCopyOfItems()
    {
        foreach (var copy in copiedItems) copy.Active = false;
    }

    public void DeActiveItemScreens()
    {
        foreach (var screen in itemScreens) screen.Active = false;
    }

    void Darken(float alpha)
    {
        // Changes at once rather than after the fade: touches are blocked from the start of
        // darkening and let through from the start of brightening.
        blackScreen.CatchesTouches = alpha > 0;
        // Show calls Hide first, so a fade to 0 may have just begun. It must end, or two fades
        // would pull at the same alpha.
        Tweens.KillAll(blackScreen);
        blackScreen.FadeTo(alpha, Seconds);
    }
}
