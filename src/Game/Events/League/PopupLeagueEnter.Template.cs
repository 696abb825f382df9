/*
 * Lays out the invitation to the league and holds its timelines. Two animators share the work: one
 * moves the curtain's halves and top, the other scales the plate in front. The popup plays Close
 * with Arrive when it opens, and Open with LeagueEnter when it closes. Clips find their targets by
 * name, so the names in the tree and in the clips must match.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Events;

public sealed partial class PopupLeagueEnter
{
    /// <summary>Where the curtain hangs.</summary>
    const float Rod = 700;
    /// <summary>
    /// Also the length of the tween that CloseAnimation returns, so the popup lasts as long as the
    /// curtain moves.
    /// </summary>
    const float OpenSeconds = 1.8f;

    /// <summary>
    /// Must stand above curtainClips, since static fields are initialised in textual order and the
    /// clips read both key lists.
    /// </summary>
    static readonly Key[] closing = [(0, 0), (0.45f, 1.03f, Ease.OutCubic), (0.6f, 1, Ease.OutQuad)];
    /// <summary>
    /// The cloth gathers to 0.14 of its width at 1.15 s, swings back to 0.19, then vanishes at 1.8
    /// s.
    /// </summary>
    static readonly Key[] opening =
        [(0, 1), (0.25f, 1.03f, Ease.OutQuad), (1.15f, 0.14f, Ease.InOutCubic), (1.35f, 0.19f, Ease.OutQuad), (OpenSeconds, 0, Ease.InQuad)];

    /// <summary>
    /// The plate stays at scale 0 for the first 0.4 s, while the curtain is closing.
    /// </summary>
    static readonly Clip[] clips =
    [
        new("Arrive", 0.9f) { Scale("Plate", (0, 0), (0.4f, 0), (0.7f, 1.06f, Ease.OutCubic), (0.9f, 1, Ease.OutQuad)) },
        new("LeagueEnter", 0.5f) { Scale("Plate", (0, 1), (0.15f, 1.04f, Ease.OutQuad), (0.5f, 0, Ease.InBack)) },
    ];

    /// <summary>
    /// On opening, the top rests until 1.2 s, when the cloth is nearly gathered, then dips by 16
    /// and rises out of view.
    /// </summary>
    static readonly Clip[] curtainClips =
    [
        new("Close", 0.6f)
        {
            ScaleX("Left/Cloth", closing), ScaleX("Right/Cloth", closing),
            MoveY("Top", (0, Rod + 280), (0.35f, Rod - 14, Ease.OutCubic), (0.5f, Rod, Ease.OutQuad)),
        },
        new("Open", OpenSeconds)
        {
            ScaleX("Left/Cloth", opening), ScaleX("Right/Cloth", opening),
            MoveY("Top", (0, Rod), (1.2f, Rod), (1.4f, Rod - 16, Ease.OutQuad), (OpenSeconds, Rod + 280, Ease.InCubic)),
        },
    ];

    public static readonly Template Template = new(nameof(PopupLeagueEnter), static () =>
    {
        var popup = new PopupLeagueEnter
        {
            isOpenTweening = false, isCloseTweening = true, colorBackBlock = Color.Clear, openSoundID = "popup_open", closeSoundID = "popup_close",
        };
        return new Rect(720, 1280)
        {
            Components = { popup, popup.anim },
            Children =
            {
                new Rect
                {
                    Name = "Curtain", Components = { popup.curtain },
                    Children = { Half("Left", 1), Half("Right", -1), new Image("LeagueCurtain_Top") { Name = "Top", Pivot = new(0.5f, 1) } },
                },
                new Panel(Look.GoldFrame, PopupFrame.Medium, 640)
                {
                    Name = "Plate", Y = -20,
                    Children =
                    {
                        new TurningRays(420) { Y = 150 },
                        new Image(Sprites.Large("Emblem_League", 270)) { Y = 150, Scale = new(2.1f) },
                        new Label(Look.Body) { Term = "Popup_League_Enter_Desc", Y = -54, Width = 500, Height = 130 },
                        new Button(Look.Green, 290, 100) { Label = { Term = "Popup_League_Enter_Button" }, Y = -222, Clicked = popup.OnClickEnter },
                        new TitleRibbon(Look.PurpleRibbon, PopupFrame.Medium - 190)
                        {
                            Anchors = Anchors.Top, Y = -8, Title = { Term = "Popup_LeagueRank_Title" },
                        },
                        new CrossButton(popup.OnPopupClose),
                    },
                },
            },
        };
    });

    readonly Animator curtain = new(curtainClips);
    readonly Animator anim = new(clips);

    /// <summary>
    /// A side of -1 mirrors the half. The cloth is pivoted on its outer edge, 400 from the middle,
    /// so scaling its width draws it outwards to the left or right.
    /// </summary>
    static Rect Half(string name, int side) => new()
    {
        Name = name, Scale = new(side, 1),
        Children = { new Drape("LeagueCurtain_Side") { Name = "Cloth", X = -400, Pivot = new(0, 0.5f) } },
    };
}
