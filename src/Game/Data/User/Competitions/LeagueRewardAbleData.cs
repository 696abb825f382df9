namespace Velmorra.Data;

/// <summary>A finished league whose reward can be claimed. The final ranking may not have been loaded yet.</summary>
public sealed partial class LeagueRewardAbleData
{
    public int uid;
    public int league_id;
    public int group_id;
    public List<RankInfo>? rankList;

    public LeagueRewardAbleData(LeagueEventData data)
    {
        uid = PlayerDataManager.UserID;
        (league_id, group_id) = (data.league_id, data.group_id);
    }

    public LeagueRewardAbleData(List<User>? list)
    {
        if (list is not [var first, ..]) return;
        uid = PlayerDataManager.UserID;
        (league_id, group_id) = (first.league_id, first.group_id);
        rankList = list.ConvertAll(row => new RankInfo(
            row.uid, row.is_season_pass == 1, null, row.nickname, row.rank, row.score, row.guild_logo, row.guild_name, row.guild_id, 0, 0));
    }
}
