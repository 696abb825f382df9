namespace Velmorra.Data;

/// <summary>A finished talent show whose reward can be claimed. The final ranking may not have been loaded yet.</summary>
public sealed partial class TalentRewardAbleData
{
    public int uid;
    public int year;
    public int week_number;
    public int show_id;
    public int group_id;
    public List<RankInfo>? rankList;

    /// <summary>When the final ranking can be requested, in Unix seconds. The server needs some time to rank everybody.</summary>
    public long request_timestamp;
    public bool isRequesting;

    public TalentRewardAbleData(TalentShowEventData data)
    {
        uid = PlayerDataManager.UserID;
        (year, week_number, show_id, group_id) = (data.year, data.week, data.show_id, data.group_id);
        request_timestamp = data.end_timestamp + OptionDataManager.TalentShowRankSetWaitTime;
        RequestRewardUserList();
    }

    public TalentRewardAbleData(List<User>? list)
    {
        if (list is not [var first, ..]) return;
        uid = PlayerDataManager.UserID;
        (year, week_number, show_id, group_id) = (first.year, first.week_number, first.show_id, first.group_id);
        rankList = list.ConvertAll(row => new RankInfo(
            row.uid, row.is_season_pass == 1, null, row.nickname, row.rank, row.score, row.guild_logo, row.guild_name, row.guild_id, 0, 0));
    }

    /// <summary>The player's rank in the show; 0 while the ranking isn't there yet, or if the player isn't in it.</summary>
    public int OwnRank => rankList?.Find(row => row.uid == uid)?.rank ?? 0;

    /// <summary>
    /// Requests the final ranking from the server, if enough time has passed since the end of the show. Does nothing while an
    /// earlier request is unanswered.
    /// </summary>
    public void RequestRewardUserList()
    {
        if (isRequesting || !IsRequestAble()) return;
        isRequesting = true;
        if (!PlayerNeeds.Server.GetFinalRanking(this, Take)) isRequesting = false;

        void Take(List<RankInfo>? ranking)
        {
            if (ranking is [_, ..]) rankList = ranking;
            isRequesting = false;
        }
    }

    public double GetRequestAbleRemainTime() =>
        (DateTimeOffset.FromUnixTimeSeconds(request_timestamp).UtcDateTime - SpecNeeds.Calendar.ServerNow).TotalSeconds;

    public bool IsRequestAble() => GetRequestAbleRemainTime() <= 0;
}
