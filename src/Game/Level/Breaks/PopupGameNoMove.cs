using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>Says for a moment that there are no moves left.</summary>
public sealed class PopupGameNoMove : Popup
{
    const float Stay = 1, Leave = 0.5f;

    public static readonly Template Template = new(nameof(PopupGameNoMove), Build);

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

    readonly Animator anim = new(clips) { IsUnscaled = true };
    bool isClosing;

    public override void OnPopupOpen()
    {
        isClosing = false;
        Audio.Play("no_moves");
        anim.Play("Open");
        Run(CloseAfter());
    }

    IEnumerator<Wait> CloseAfter()
    {
        yield return Wait.Seconds(Stay);
        OnPopupClose();
    }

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
            Components = { popup, popup.anim },
            Children =
            {
                new Panel(Look.PinkRibbon, 640, 190)
                {
                    Name = "Band", CatchesTouches = false,
                    Children =
                    {
                        new Label(Look.PinkRibbon.Text with { Size = 54 }) { Term = "Popup_NoMove", X = 56, Y = 4, Width = 430, Height = 120 },
                        new Image("Disc_Moves", 150, 150)
                        {
                            Name = "Zero", X = -236, Y = 6,
                            Children = { new Label(Look.BigCount, "0") { Y = 4 } },
                        },
                    },
                },
            },
        };
    }
}
