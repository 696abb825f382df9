namespace Velmorra.Data;

/// <summary>The league and the talent show that the player is in, and rewards of finished ones.</summary>
public static partial class PlayerDataManager
{
    public static LeagueEventData? leagueEventData;
    public static LeagueRewardAbleData? RewardAbleLeagueEventData;
    public static TalentShowEventData? talentEventData;
    public static TalentRewardAbleData? RewardAbleTalentEventData;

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
        if (RewardAbleTalentEventData != null || talentEventData?.IsOver() != true) return;
        RewardAbleTalentEventData = new(talentEventData);
        talentEventData = null;
    }

    static void TakeCompetitions(ResponsePacket_Login.talentShowState? talentInfo, ResponsePacket_Login.leagueState? leagueInfo)
    {
        if (talentInfo?.user_talent_show is { year: not 0 } show)
            talentEventData = new(show, talentInfo.my_ranking, talentInfo.expire_timestamp, talentInfo.start_timestamp);
        if (talentInfo?.not_reward_ranking_list is [_, ..] talentRanks) RewardAbleTalentEventData = new(talentRanks);
        if (leagueInfo?.not_reward_ranking_list is [_, ..] leagueRanks) RewardAbleLeagueEventData = new(leagueRanks);
    }

    static void ResetCompetitions()
    {
        leagueEventData = null;
        RewardAbleLeagueEventData = null;
        talentEventData = null;
        RewardAbleTalentEventData = null;
        OpenedOutGameEventList.Clear();
        isLeagueEnteredOnLogin = false;
    }
}
