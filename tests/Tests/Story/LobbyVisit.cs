using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>Tests in the lobby of a player who starts with a record of the test's choice.</summary>
public abstract class LobbyVisit : GameTest
{
    protected static EpisodeJobManager Jobs => EpisodeJobManager.Instance;
    protected static EpisodeRigManager Room => EpisodeRigManager.Instance;
    protected static UIManagerLobby Lobby => UIManagerLobby.Instance;

    protected static void Enter(UserData player)
    {
        Preferences.SetString("UserData", Json.Write(player));
        Start();
    }

    /// <summary>Runs the game from its start to the open lobby, with whatever the device has stored.</summary>
    protected static void Start()
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        if (PlayerDataManager.userData == null) PlayerDataManager.LoadLocalData();
        PlayerDataManager.LoginSuccess(null, null, null, isAbused: false);
        Assets.Add(PopupTemplates.List());
        LobbyNeeds.Fill();
        StoryStart.Fill();
        EventsStart.Fill();
        Scenes.Register(nameof(E_SCENE.Lobby), LobbyScene.Build);
        Scenes.Load(nameof(E_SCENE.Lobby));
        WaitUntil(static () => UIManagerLobby.IsLive && EpisodeRigManager.Instance?.skeletonGraphic.Data != null);
        Frames(90);
    }

    /// <summary>Ends the program and starts it again. Only what was saved up to this frame is left.</summary>
    protected static void Restart()
    {
        Preferences.Flush();
        string folder = AppFolders.Writable;
        GameLoop.Reset();
        AppFolders.Use(folder);
        Start();
    }

    /// <summary>A record with these props built in an episode.</summary>
    protected static UserData Player(int episode, params int[] props) => new()
    {
        gid = 5, coin = 100, life = 5, star = 138, episode_id = episode,
        user_episode_list = [.. props.Prepend(-1).Select(prop => new UserEpisodeData { episode_id = episode, prop_id = prop, build_state = 1 })],
    };

    /// <summary>A line that Vexa says in a scene of the first episode.</summary>
    /// <param name="before">The prop that is built right after the line. By default the line follows a build.</param>
    protected static SpecDialogData Line(int step, string text, string pos = "Left", int before = SpecDialogData.AfterBuild) => new()
    {
        group_id = 1, step = step, text = text, pos = pos, pre_prob_id = before, talker_name = "Vexa", show_charcter_name = "Vexa", cha_anim = "Basic",
        sb_type = "Basic", dialog_type = "Basic",
    };

    /// <summary>Steps the game until this holds, however many frames it takes: what is loaded on the way has its own pace.</summary>
    protected static void WaitUntil(Func<bool> holds) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Sprites.WaitUntilReady();
        Frames(1);
        return holds();
    }, TimeSpan.FromSeconds(60)), "it takes too long");
}
