/*
 * Keeps the running competitions and unclaimed rewards in static fields, which Reset empties
 * through ResetCompetitions. GetTalentShowState checks the reward first, so a waiting reward hides
 * a running show. A show that is over still counts as running, state 2, until
 * RefreshTalentRewardAble turns it into a reward, state 1.
 */
namespace Velmorra.Data;

/// <summary>The league and the talent show that the player is in, and rewards of finished ones.</summary>
public static partial class PlayerDataManager
{
    public static ICompetition? leagueEventData, talentEventData;
    public static ICompetitionReward? RewardAbleLeagueEventData, RewardAbleTalentEventData;

    /// <summary>What the login opened.</summary>
    public static readonly HashSet<PlayerEvent.EventType> OpenedOutGameEventList = [];
    public static bool isLeagueEnteredOnLogin;

    /// <summary>0 can be entered, 1 a reward waits, 2 running, 3 closed.</summary>
    public static int GetTalentShowState() =>
        RewardAbleTalentEventData != null ? 1
        : talentEventData != null ? 2
        : OpenedOutGameEventList.Contains(PlayerEvent.EventType.TalentShow) ? 0 : 3;

    public static void RefreshTalentRewardAble()
    {
        // A waiting reward isn't overwritten: a show that ends meanwhile stays in talentEventData
        // until the reward is cleared and this runs again.
        if (RewardAbleTalentEventData != null || talentEventData?.IsOver() != true) return;
        RewardAbleTalentEventData = talentEventData.ToReward();
        talentEventData = null;
    }

    /// <summary>
    /// Null, for an argument or its Running or Unclaimed, keeps the present value, so this can't
    /// clear a show or reward.
    /// </summary>
    static void TakeCompetitions(ICompetitionState? talentInfo, ICompetitionState? leagueInfo)
    {
        talentEventData = talentInfo?.Running ?? talentEventData;
        RewardAbleTalentEventData = talentInfo?.Unclaimed ?? RewardAbleTalentEventData;
        RewardAbleLeagueEventData = leagueInfo?.Unclaimed ?? RewardAbleLeagueEventData;
    }

    static void ResetCompetitions()
    {
        leagueEventData = talentEventData = null;
        RewardAbleLeagueEventData = RewardAbleTalentEventData = null;
        OpenedOutGameEventList.Clear();
        isLeagueEnteredOnLogin = false;
    }
}
