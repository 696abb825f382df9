using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Teams;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>The game in the chat of its team, with Ann as a mate.</summary>
public sealed class ChatTests : ServerTest
{
    TeamClient ann = null!;
    int team;

    static ChatManager Chat => ChatManager.Instance;
    static IEnumerable<string> Texts => GuildManager.Instance.dicGuildChatList.Values.OfType<DataGuildChat>().Select(static card => card.Chat);

    [Fact]
    public void BothSeeOneOrder()
    {
        Join();
        var mate = Get(ChatClient.Enter(ann, team));
        var talk = Task.Run(async () =>
        {
            for (int i = 0; i < 40; i++) await mate.Say($"a{i}");
        });
        for (int i = 0; i < 40; i++)
        {
            Chat.Send($"me{i}");
            Frames(1);
        }
        PlayUntil(() => Texts.Count() == 80 && mate.Texts.Count() == 80);
        Assert.Equal(mate.Texts, Texts);
        Get(mate.DisposeAsync().AsTask());
    }

    static T Get<T>(Task<T> task)
    {
        PlayUntil(() => task.IsCompleted);
        return task.Result;
    }

    static void Get(Task task)
    {
        PlayUntil(() => task.IsCompleted);
        task.Wait();
    }

    /// <summary>The player is at home, in Ann's team.</summary>
    void Join()
    {
        Preferences.SetInt("Prologe", 1);
        Preferences.SetBool("InitGuildDialog", true);
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 30, nickname = "Vexa", coin = 250, life = 5, episode_id = 1, sync_version = 3 }));
        StartGame(StartServer(), static () => UIManagerLobby.IsLive && !UIManagerLobby.Instance.IsComingHome && Velmorra.Net.VelmoAuth.AuthData != null && GuildManager.Instance.isInitGuildInfo);
        while (PopupManager.Instance.IsOpendedPopup()) PopupManager.Instance.Close();
        ann = Get(Task.Run(() => TeamClient.LogIn(Server!.Address.ToString(), "Ann")));
        team = Get(Task.Run(() => ann.Found("Talkers")));
        MNTeam.Instance.SetGuildJoinGuild(new() { guild_id = team }, null);
        PlayUntil(static () => Chat.IsReady);
    }
}
