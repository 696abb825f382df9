using Velmorra.Framework;

namespace Velmorra.Data;

/// <summary>For debugging; no screen of the game calls these.</summary>
public static partial class PlayerDataManager
{
    public static void CheatProbAll() => PlayerNeeds.Story.BuildEpisode(withoutLast: false);

    public static void CheatProbAllWithoutLast() => PlayerNeeds.Story.BuildEpisode(withoutLast: true);

    public static void CheatClear() => EndLevel(cleared: true);

    public static void CheatFail() => EndLevel(cleared: false);

    public static void ChagneEpisode(int idx)
    {
        if (idx > maxEpisode) return;
        Record.episode_id = idx;
        PlayerNeeds.Story.RestartEpisode();
    }

    public static void CheateGetEpisodeListData() => Record.user_episode_list.Clear();

    public static void TestSimple() => PlayerNeeds.Screens.ShowNoInternet();

    public static float GetCheateSpeed() => isFastTimer;

    public static void SetChangeCheatSpeed(float speed) => isFastTimer = speed;

    static void EndLevel(bool cleared)
    {
        if (SceneControlManager.IsIn(E_SCENE.Game)) PlayerNeeds.Screens.EndLevel(cleared);
    }
}
