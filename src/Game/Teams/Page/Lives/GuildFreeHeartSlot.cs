using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Shop;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>
/// A row for a life that a member has sent. The player takes it with the button, and gets it as soon as the server has confirmed this.
/// </summary>
sealed class GuildFreeHeartSlot : DynamicContent<GetHelpList>
{
    public static readonly Template Template = new(nameof(GuildFreeHeartSlot), static () => new GuildFreeHeartSlot().Build());

    const float Breadth = 460, Tallness = 84, ToastHeight = 120;

    readonly Label txtName = new(TeamLook.Name with { Size = 26 }) { Anchors = Anchors.Fill, Margins = new(84, 4, 160, 0) };
    readonly Button btn = new(Look.Green, 136, 68) { Label = { Term = "Team_Heart_Take" }, Anchors = Anchors.Right, X = -78 };

    static bool IsFull =>
        PlayerDataManager.RemainUnlimitedLifeSecond >= 1 || PlayerDataManager.Life + SentLives.Coming >= PlayerDataManager.SeasonPassMoreLife();

    Rect Build()
    {
        btn.Clicked = OnClickAddHeart;
        return new(Breadth, Tallness)
        {
            Components = { this },
            Children =
            {
                new Panel(TeamLook.Row, 0, 0) { Anchors = Anchors.Fill, CatchesTouches = false },
                new Image("Icon_Life", 58, 58) { Anchors = Anchors.Left, X = 46, KeepsAspect = true },
                txtName, btn,
            },
        };
    }

    public override void Refresh()
    {
        txtName.Text = data!.nickname ?? "";
        btn.Interactable = !SentLives.IsComing(data);
        btn.Skin = IsFull ? Look.Grey : Look.Green;
    }

    void OnClickAddHeart()
    {
        if (IsFull) SimpleAlert.ShowOverPopups("Message_Full_Lives", ToastHeight);
        else if (!NetworkRequest.CanAsk) SimpleAlert.ShowOverPopups("Message_NoInternet_Default", ToastHeight);
        else
        {
            btn.Interactable = false;
            SentLives.Take(data!, OnSuccess, OnFail);
        }
    }

    /// <summary>Shows in the lobby that the player has got the life. The lobby may be closed by then.</summary>
    void OnSuccess()
    {
        if (UIManagerLobby.IsLive) UIManagerLobby.Instance.FlyLife();
        MNTeam.CheckNoti();
    }

    void OnFail()
    {
        if (Object.IsRunning) SimpleAlert.ShowOverPopups("Message_NoInternet_Default", ToastHeight);
        // Another row may show the life by now.
        MNTeam.CheckNoti();
    }
}
