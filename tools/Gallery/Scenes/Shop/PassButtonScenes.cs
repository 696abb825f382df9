/*
 * Shows the lobby's pass button at rest, when it is introduced and while won keys arrive. Home
 * enters a player with a given step and number of keys; Won builds on it and adds the result of a
 * level.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;

namespace Velmorra.Gallery;

/// <summary>The lobby's button for the monthly pass.</summary>
static class PassButtonScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("pass/button", () => Home(step: 2, keys: 13)) { After = 1 },
        new("pass/button points at itself", Introduce) { After = 4 },
        new("pass/button last level", () => Home(step: 30, keys: 1000)) { After = 1 },
        .. new[] { 2.6f, 3, 3.4f, 4.5f }.Select(static after => new GalleryScene($"pass/keys {after:0.0}", () => Won(keys: 13)) { After = after }),
        new("pass/button level up", () => Won(keys: 9)) { After = 4.9f },
    ];

    static SceneObject Home(int step, int keys)
    {
        var now = SpecNeeds.Calendar.PacificNow;
        var player = new UserData { gid = 38, coin = 1250, star = 3, life = 5, season_pass_step = step, season_pass_key = keys };
        // The entries carry the current Pacific year and month. Their last value is 1 up to two
        // steps below the current one: for step 2, entry 0 gets 1, and entries 1 and 2 get 0.
        for (int i = 0; i <= step; i++) player.user_season_pass_reward_list.Add(new(i, now.Year, now.Month, 0, i < step - 1 ? 1 : 0));
        return LobbyScenes.Home(player);
    }

    static SceneObject Introduce()
    {
        var root = LobbyScenes.Home(new UserData { gid = 38, coin = 1250, star = 3, life = 5 });
        root.Components.Add(new Acting(_ => Close()));
        return root;

        static IEnumerator<Wait> Close()
        {
            yield return Wait.Seconds(1.5f);
            UIManagerLobby.Instance.Run(HomeSteps.PassStart()!);
            // PassStart must have opened its popup within this second, as the next line closes it.
            // That leaves 1.5 seconds until the picture.
            yield return Wait.Seconds(1);
            PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        }
    }

    static SceneObject Won(int keys)
    {
        var root = Home(1, keys);
        // Leaves out the lesson about the first cookie, so that only the keys are seen.
        HomeSteps.FirstCookie = static () => null;
        // Filled in before the lobby starts, so that it finds three keys won.
        var won = CorvaltonIngameManager.gameEndInfo;
        won.isBooked = true;
        won.eventCoinCount[GameEndInfo.EventType.SeasonPass] = 3;
        UIManagerLobby.isGetStar = true;
        return root;
    }
}
