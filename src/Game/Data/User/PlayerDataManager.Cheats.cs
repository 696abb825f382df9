namespace Velmorra.Data;

/// <summary>For whoever tests the game on a staging server; elsewhere they do nothing, and no screen calls them.</summary>
public static partial class PlayerDataManager
{
    const float UsualFastTimer = 0.25f;

    /// <summary>How much of their time the lobby's shows take once a tap hurries them.</summary>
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

    /// <summary>Builds the present room up to its last job.</summary>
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

    /// <summary>Begins an episode anew, whichever were played.</summary>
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
