/*
 * Shows the losses that go with leaving the level and waits for one of two buttons. Resume just
 * closes the popup, while quitting closes it and then surrenders the level. Either way
 * OnPopupClosed takes the pause popup away as well, so the player returns straight to the board.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>Asks whether to quit the level, and says what that costs.</summary>
public sealed class PopupGameQuit : LevelBreak
{
    public static readonly Template Template = new(nameof(PopupGameQuit), Build);

    readonly LossWarning losses = new() { Y = 46 };
    readonly Label localization = new(Look.Headline with { Size = 28 }) { Y = -80, Width = 510, Height = 76 };
    readonly GirlBehind girl = new();

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        // Show sets up the loss cards and also picks the text. With no gift and no pieces, it
        // returns Popup_Continue_Desc_1, or the term given here if lives are unlimited. Without a
        // current level the count is 0.
        localization.Term = losses.Show(CorvaltonIngameManager.Current?.outGameCollectCount ?? 0, nothingTerm: "Popup_Continue_Desc_4");
        girl.Feel("Sad");
    }

    /// <summary>Closes the pause popup below this one too.</summary>
    protected override void OnPopupClosed()
    {
        if (PopupManager.Instance.GetCurrentPopupType() == E_Popup.PopupIngamePause) PopupManager.Instance.Close();
    }

    public void OnClickQuit()
    {
        // A level that has ended in the meantime must not be surrendered, and a covered popup
        // ignores the click.
        if (!IsOnTop || IsLevelOver) return;
        OnPopupClose();
        CorvaltonIngameManager.Current?.Surrender("Quit");
    }

    static SceneObject Build()
    {
        var popup = new PopupGameQuit();
        var frame = new PopupFrame(popup, PopupFrame.Medium, 500)
        {
            Title = { Term = "Popup_GameQuit_Title" },
            Content = { popup.losses, popup.localization },
            Children = { popup.girl },
            Buttons =
            {
                new Button(Look.Red) { Label = { Term = "Popup_GameQuit_Button" }, Clicked = popup.OnClickQuit },
                new Button(Look.Green) { Label = { Term = "Level_Resume" }, Clicked = popup.OnPopupClose },
            },
        };
        // Moves the girl to the front of the child list, which has to wait until the frame has its
        // children.
        popup.girl.SiblingIndex = 0;
        return frame;
    }
}
