/*
 * Explains the talent show in three pictured steps below a stage scene, with a timer that Update
 * rewrites. The template builds the frame first, then adds the stage and the timer to it.
 * OnPopupOpen moves the whole popup to make room for the scene. The play button closes all popups
 * and starts the game from the lobby.
 */
using Modules;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.Shop;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>Explains the talent show, and leads into the next level.</summary>
public sealed class PopupTalentShowStart : Popup, IUpdate
{
    public static readonly Template Template = new(nameof(PopupTalentShowStart), static () =>
    {
        var popup = new PopupTalentShowStart();
        var frame = new PopupFrame(popup, PopupFrame.Wide, 510)
        {
            HasCross = true,
            Ribbon = Look.PinkRibbon,
            Title = { Term = "Popup_TalentShowStart_Title" },
            Content =
            {
                Step("Icon_Cup", -186, "Popup_TalentShowStart_Cups"),
                Step("Medal_1", 0, "Popup_TalentShowStart_Rank"),
                Step("Box3", 186, "Popup_TalentShowStart_Prize"),
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_TalentShowStart_Play" }, Clicked = popup.OnClickPlay } },
        };
        var stage = new OfferScene("Show_Front", "Cheer", Sprites.Get("Show_Stage"));
        frame.Children.Add(stage);
        // Puts the stage before the frame's other children. The timer is added afterwards and so
        // stays last.
        stage.SiblingIndex = 0;
        frame.Children.Add(popup.timer);
        return frame;
    });

    /// <summary>
    /// Y counts upwards from the frame's top edge, so the tag sits 56 below the scene's full
    /// height.
    /// </summary>
    readonly TimeTag timer = new() { Anchors = Anchors.Top, X = -188, Y = OfferScene.SceneHeight - 56 };

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        // Lowers the popup by half the scene's height, which keeps the frame and the scene above
        // it centred together.
        Object.Y = -OfferScene.SceneHeight / 2;
    }

    /// <summary>
    /// The cast drops fractions of a second: 59.9 is shown as 59.
    /// </summary>
    public void Update() => GameUtils.SetLocalizedTimeFormat(timer.Text, (long)MNTimer.GetShowTimer());

    /// <summary>Closes all popups, since a ranking may be open below this one, and opens the next level.</summary>
    public void OnClickPlay()
    {
        PopupManager.Instance.CloseAll();
        UIManagerLobby.Instance.OnClickGameStart();
    }

    /// <summary>
    /// The steps stand 186 apart and their labels are 182 wide, which leaves a gap of 4. A wider
    /// label would run into its neighbour.
    /// </summary>
    static Rect Step(string picture, float x, string term) => new()
    {
        X = x,
        Children =
        {
            new Image("Fx_Glow", 200, 200) { Y = 46, Color = Color.Hex(0xffd24a), Alpha = 0.6f },
            new Image(picture, 128, 128) { Y = 46, KeepsAspect = true },
            new Label(Look.Body) { Term = term, Y = -70, Width = 182, Height = 80, Vertical = VerticalAlign.Top },
        },
    };
}
