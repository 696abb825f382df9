namespace Velmorra.Data;

/// <summary>The league and the talent show that the player is in, and rewards of finished ones.</summary>
public static partial class PlayerDataManager
{
    public static LeagueEventData? leagueEventData;
    public static LeagueRewardAbleData? RewardAbleLeagueEventData;
    public static TalentShowEventData? talentEventData;
    public static TalentRewardAbleData? RewardAbleTalentEventData;

    /// <summary>The events that the server has opened for the player to enter.</summary>
    public static readonly HashSet<PlayerEvent.EventType> OpenedOutGameEventList = [];
    public static bool isLeagueEnteredOnLogin;

    public static TalentShowEventData.State GetTalentShowState() =>
        RewardAbleTalentEventData != null ? TalentShowEventData.State.RewardAble
        : talentEventData != null ? TalentShowEventData.State.Continue
        : OpenedOutGameEventList.Contains(PlayerEvent.EventType.TalentShow) ? TalentShowEventData.State.StartAble
        : TalentShowEventData.State.Closed;

    public static void RefreshTalentRewardAble()
    {
        if (RewardAbleTalentEventData == null && talentEventData?.IsOver() == true) EndTalentShow();
    }

    /// <summary>
    /// Ends the player's talent show, so that its reward can be claimed. The player is invited to the next show only
    /// after the server has opened it.
    /// </summary>
    public static void EndTalentShow()
    {
        if (talentEventData == null) return;
        RewardAbleTalentEventData = new(talentEventData);
        talentEventData = null;
        SetTalentShowOpen(false);
    }

    public static void SetTalentShowOpen(bool isOpen)
    {
        if (isOpen) OpenedOutGameEventList.Add(PlayerEvent.EventType.TalentShow);
        else OpenedOutGameEventList.Remove(PlayerEvent.EventType.TalentShow);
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
        // The ranking shows the player's own place.
        (globalRank, guildRank, myRankIdx, myGuildRank) = (null, null, 0, 0);
    }
}
