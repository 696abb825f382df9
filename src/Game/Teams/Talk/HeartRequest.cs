using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>The button that asks the team for lives. After a request, it shows how long the player has to wait for the next one.</summary>
sealed class HeartRequest : Component, IUpdate
{
    public const float Breadth = 164;

    const int MostLives = 10;
    const float ToastHeight = 120;

    readonly Label txtHeartTimer = new(Look.Headline with { Size = 24, Wrap = false }) { X = 22, Y = 2, Width = 104, Height = 40 };
    Button[] goHeartBtn = [];

    public Rect Build()
    {
        goHeartBtn =
        [
            new(Look.Red, Breadth, 84) { Name = "Ask", Icon = "Icon_Life", Label = { Term = "Team_Ask" }, Clicked = OnClickHeart },
            new(Look.Cream, Breadth, 84)
            {
                Name = "Wait", Clicked = OnClickDisableHeart,
                Children = { new Image("Icon_Clock", 40, 40) { X = -52, Y = 2 }, txtHeartTimer },
            },
        ];
        SetRequestHeartTimer();
        return new(Breadth, 84) { Components = { this }, Children = { goHeartBtn } };
    }

    public void Update() => SetRequestHeartTimer();

    void SetRequestHeartTimer()
    {
        int left = MNTimer.GetSpendTime();
        goHeartBtn[0].Active = left <= 0;
        goHeartBtn[1].Active = left > 0;
        if (left > 0) GameUtils.SetLocalizedTimeFormat(txtHeartTimer, left);
    }

    /// <summary>
    /// Asks the team for lives. This isn't possible while the player has many lives, or many sent lives that are still to be taken.
    /// </summary>
    static void OnClickHeart()
    {
        if (MNTimer.GetSpendTime() >= 1) OnClickDisableHeart();
        else if (PlayerDataManager.Life > MostLives || GuildManager.Instance.heartList.Count > MostLives)
            UIManagerLobby.Say("Team_Request_Error_2", ToastHeight);
        else ChatManager.Instance.AskForLives();
    }

    static void OnClickDisableHeart() => UIManagerLobby.Say("Team_Request_Error", ToastHeight);
}
