namespace Velmorra.Data;

/// <summary>Cheats for testers on a staging server. Elsewhere they change nothing, and no screen offers them.</summary>
public static partial class PlayerDataManager
{
    const float UsualFastTimer = 0.25f;

    /// <summary>How long animations in the lobby take after a tap speeds them up, as a share of their usual time.</summary>
    static float isFastTimer = UsualFastTimer;

    static bool MayCheat => PlayerNeeds.Server.IsStaging;

    public static void CheateGetEpisodeListData()
    {
        if (MayCheat) Record.user_episode_list.Clear();
    }

    public static float GetCheateSpeed() => isFastTimer;

    static void EndLevel(bool isWon)
    {
        if (MayCheat) PlayerNeeds.Screens.EndLevel(isWon);
    }

    // Nothing in the game calls these yet.

    public static void SetChangeCheatSpeed(float speed)
    {
        if (MayCheat && speed > 0) isFastTimer = speed;
    }

    /// <summary>Builds everything in the present room but its last job.</summary>
    public static void CheatProbAll()
    {
        if (MayCheat) PlayerNeeds.Story.EpisodeAll();
    }

    public static void CheatProbAllWithoutLast()
    {
        if (MayCheat) PlayerNeeds.Story.EpisodeAllWithoutLast();
    }

    public static void CheatClear() => EndLevel(isWon: true);

    public static void CheatFail() => EndLevel(isWon: false);

    /// <summary>Begins an episode from the start. Everything that the player has built is lost, in all episodes.</summary>
    public static void ChagneEpisode(int idx)
    {
        if (!MayCheat || idx > maxEpisode) return;
        Record.episode_id = idx;
        PlayerNeeds.Story.CompleteEpisodeCheat();
    }

    public static void TestSimple()
    {
        if (MayCheat) PlayerNeeds.Screens.SayOffline();
    }
}
