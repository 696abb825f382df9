using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Events;

public sealed partial class PopupLeagueEnter
{
    static readonly Clip[] clips =
    [
        new("Arrive", 0.9f) { Scale("Plate", (0, 0), (0.4f, 0), (0.7f, 1.06f, Ease.OutCubic), (0.9f, 1, Ease.OutQuad)) },
        new("LeagueEnter", 0.5f) { Scale("Plate", (0, 1), (0.15f, 1.04f, Ease.OutQuad), (0.5f, 0, Ease.InBack)) },
    ];

    public static readonly Template Template = new(nameof(PopupLeagueEnter), static () =>
    {
        var popup = new PopupLeagueEnter { isOpenTweening = false, isCloseTweening = true, colorBackBlock = Color.Clear, openSoundID = "popup_open", closeSoundID = "popup_close" };
        return new Rect(720, 1280)
        {
            Components = { popup, popup.anim },
            Children =
            {
                popup.curtain,
                new Panel(Look.GoldFrame, PopupFrame.Medium, 640)
                {
                    Name = "Plate", Y = -20,
                    Children =
                    {
                        new TurningRays(420) { Y = 150 },
                        new Image("Emblem_League") { Y = 150, Scale = new(2.1f) },
                        new Label(Look.Body) { Term = "Popup_League_Enter_Desc", Y = -54, Width = 500, Height = 130 },
                        new Button(Look.Green, 290, 100) { Label = { Term = "Popup_League_Enter_Button" }, Y = -222, Clicked = popup.OnClickEnter },
                        new TitleRibbon(Look.PurpleRibbon, PopupFrame.Medium - 190) { Anchors = Anchors.Top, Y = -8, Title = { Term = "Popup_LeagueRank_Title" } },
                        new CrossButton(popup.OnPopupClose),
                    },
                },
            },
        };
    });

    readonly Skeleton curtain = new("LeagueCurtain") { InCanvas = true };
    readonly Animator anim = new(clips);
}
