using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Teams;
using Velmorra.Tests.Net;
using Velmorra.UI;

namespace Velmorra.Tests.Teams;

/// <summary>The base of tests in the lobby of a player whose level allows teams, with the real server.</summary>
public abstract class TeamGame : ServerTest
{
    protected const int Level = 30, Coins = 250;

    protected static MNTeam Page => MNTeam.Instance;
    protected static bool ShowsTeam => PlayerDataManager.guild_id != 0 && Page.myGuildData != null && !PopupManager.Instance.IsOpendedPopup();

    protected static string? LastToast =>
        Scenes.Active.GetAll<UIAlert>().Concat(PopupManager.Instance.popupParent?.GetUp<Canvas>()?.Object.GetAll<UIAlert>() ?? []).LastOrDefault()?.Text;

    /// <summary>Lets another player found a team. Returns the team's number.</summary>
    protected int FoundTalkers()
    {
        string address = Server!.Address.ToString();
        return Await(Task.Run(async () => await (await TeamClient.LogIn(address, "Ann")).Found("Talkers")));
    }

    protected void ComeHome(string name = "Vexa")
    {
        Preferences.SetInt("Prologe", 1);
        Preferences.SetBool("InitGuildDialog", true);
        Preferences.SetString("UserData", Json.Write(new UserData { gid = Level, nickname = name, coin = Coins, life = 5, episode_id = 1, sync_version = 3 }));
        StartServer();
        ComeBack();
    }

    /// <summary>Starts the game up to the open lobby, with all that the device and the server remember.</summary>
    protected void ComeBack()
    {
        StartGame(Server!.Address, static () => UIManagerLobby.IsLive && !UIManagerLobby.Instance.IsComingHome
            && VelmoAuth.AuthData != null && GuildManager.Instance.isInitGuildInfo);
        while (PopupManager.Instance.IsOpendedPopup()) PopupManager.Instance.Close();
    }
}
