/*
 * Builds the popup that introduces the collection with a picture, the player's gauge, the time
 * left and the top prize. The constructor puts together the fixed parts of the prize panel, and
 * the template places the panel in a frame with the rest. Init then fills in what depends on the
 * current theme and step, and stores the end time that Update shows. The play button closes the
 * popup before it starts a game.
 */
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>Explains the collection: what there is to collect, until when, and what for.</summary>
public sealed class PopupMissionStart : Popup, IUpdate
{
    public static readonly Template Template = new(nameof(PopupMissionStart), static () =>
    {
        var popup = new PopupMissionStart();
        // The frame is returned as the template's object and also kept in the popup, because Init
        // sets its title and ribbon later.
        return popup.frame = new PopupFrame(popup, PopupFrame.Wide, 910)
        {
            HasCross = true,
            Title = { Term = "Popup_Collect_RedBlock_Title" },
            Content =
            {
                popup.collectImg,
                popup.timer, popup.txtCollect, popup.sldValue, popup.topPrize,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_Collect_Button_Play" }, Clicked = popup.OnClickPlay } },
        };
    });

    readonly Image collectImg = new("Collect_RedBlock", 584, 330) { Y = 181 };
    readonly TimeTag timer = new() { X = 174, Y = 21 };
    readonly Label txtCollect = new(Look.Body) { Y = -41, Width = 560, Height = 80 };
    readonly CollectGauge sldValue = new(430, 52) { Y = -137 };
    readonly Label txtMaxGold = new(Look.BigCount with { Size = 44 }) { X = 190, Y = 2, Width = 130, Height = 60 };
    readonly Panel topPrize = new(Look.Cream, 540, 100) { Y = -263, CatchesTouches = false };
    PopupFrame frame = null!;
    DateTime end;

    PopupMissionStart()
    {
        topPrize.Children.Add(new Label(Look.Headline with { Size = 28 }) { Term = "Popup_Collect_TopPrize", X = -44, Width = 240, Height = 60 });
        topPrize.Children.Add(new Image(MNRes.GetRewardBoxSprite(3), 104, 104) { X = -226, Y = 10 });
        topPrize.Children.Add(new Image("Icon_Coin", 68, 68) { X = 112 });
        topPrize.Children.Add(txtMaxGold);
    }

    public void Init(SpecCollectData step, int points)
    {
        var theme = CollectTheme.Current;
        end = MNTimer.CollectEnd;
        frame.Title.Term = theme.Title;
        frame.Ribbon = theme.Ribbon;
        collectImg.Show(theme.Picture);
        txtCollect.Term = theme.Desc;
        sldValue.Show(step, points);
        // The last step in the list supplies the top prize, so the list must not be empty: [^1]
        // would throw.
        var last = SpecDataManager.Instance.GetCollectDataList()[^1].GetRewards();
        // Adds up coins only: 500 coins, 1 other item and 1000 coins give 1500, and a last step
        // without coins gives 0.
        GameUtils.GetThousandCommaText(txtMaxGold, last.Where(static reward => reward.IsCoin).Sum(static reward => reward.reward_count));
        Update();
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public void Update() => MNCollectEvent.ShowTime(timer.Text, end);

    public void OnClickPlay()
    {
        if (!IsOnTop) return;
        OnPopupClose();
        UIManagerLobby.Instance.OnClickGameStart();
    }
}
