/*
 * Brings in a tilted ribbon, holds it and sends it out again without the player's help. Opening
 * sets the plain message with 0 moves, plays the Open clip and starts a timed wait that ends in
 * OnPopupClose. That plays the Close clip first and lets the base class close the popup
 * afterwards. SayStuck swaps in another message and number, so it must come after OnPopupOpen,
 * which would overwrite them.
 */
using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>Says for a moment that no moves are left, or that no move is possible.</summary>
public sealed class PopupGameNoMove : Popup
{
    /// <summary>
    /// Stay counts from the opening, so the 0.5 seconds of the Open clip are part of it. Leave is
    /// both the length of the Close clip and the wait before the base close, which keeps the two in
    /// step.
    /// </summary>
    const float Stay = 1, Leave = 0.5f;

    public static readonly Template Template = new(nameof(PopupGameNoMove), Build);

    /// <summary>
    /// The paths are the names set in Build, so a rename of Band or Zero there must be made here
    /// too.
    /// </summary>
    static readonly Clip[] clips =
    [
        new("Open", 0.5f)
        {
            MoveY("Band", (0, 500), (0.35f, 0, Ease.OutBack)),
            Rotate("Band", (0, -6), (0.35f, 0, Ease.OutBack)),
            Scale("Band/Zero", (0.25f, 0), (0.5f, 1, Ease.OutBack)),
        },
        new("Close", Leave) { MoveY("Band", (0, 0), (Leave, -900, Ease.InBack)), Rotate("Band", (0, 0), (Leave, 8)) },
    ];

    readonly Label reason = new(Look.PinkRibbon.Text with { Size = 54 }) { X = 56, Y = 4, Width = 430, Height = 120 };
    readonly Label left = new(Look.BigCount) { Y = 10 };
    readonly Animator anim = new(clips) { IsUnscaled = true };
    bool isClosing;

    public override void OnPopupOpen()
    {
        isClosing = false;
        Say("Popup_NoMove", 0);
        Audio.Play("no_moves");
        anim.Play("Open");
        Run(CloseAfter());
    }

    public void SayStuck(int movesLeft) => Say("Popup_NoMove_Stuck", movesLeft);

    /// <summary>
    /// A negative count is shown as 0, so -2 gives "0".
    /// </summary>
    void Say(string term, int movesLeft) => (reason.Term, left.Text) = (term, Math.Max(0, movesLeft).ToString(CultureInfo.InvariantCulture));

    IEnumerator<Wait> CloseAfter()
    {
        yield return Wait.Seconds(Stay);
        OnPopupClose();
    }

    /// <summary>
    /// While the Close clip runs, further calls do nothing; otherwise the clip would start again
    /// and the base close would run twice.
    /// </summary>
    public override void OnPopupClose()
    {
        if (!isClosing) Run(Close());
    }

    IEnumerator<Wait> Close()
    {
        isClosing = true;
        anim.Play("Close");
        yield return Wait.Seconds(Leave);
        base.OnPopupClose();
        isClosing = false;
    }

    static SceneObject Build()
    {
        var popup = new PopupGameNoMove { isOpenTweening = false, colorBackBlock = Look.Dim };
        return new Rect(720, 1280)
        {
            SeenBeyond = 250,
            Components = { popup, popup.anim },
            Children =
            {
                new Panel(Look.PinkRibbon, 640, 190)
                {
                    Name = "Band", CatchesTouches = false,
                    Children =
                    {
                        popup.reason,
                        new Image("Disc_Moves", 150, 150)
                        {
                            Name = "Zero", X = -236, Y = 6,
                            Children = { popup.left, new Label(Look.Small with { Size = 22, Fill = Color.Hex(0x8a4312) }) { Term = "Level_Moves", Y = -38 } },
                        },
                    },
                },
            },
        };
    }
}
