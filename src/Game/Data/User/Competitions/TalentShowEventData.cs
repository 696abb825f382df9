namespace Velmorra.Data;

/// <summary>The player's place in the running talent show. Year, week and id together identify the show.</summary>
public sealed class TalentShowEventData
{
    public enum State { StartAble, RewardAble, Continue, Closed }

    /// <summary>The time between the end of a show, on Sunday evening, and the start of the next one.</summary>
    public static readonly TimeSpan Break = TimeSpan.FromHours(3);

    public int year;
    public int week;
    public int show_id;
    public int group_id;

    /// <summary>When the show began, in Unix seconds; 0 if the server didn't say.</summary>
    public long start_timestamp;
    public long end_timestamp;

    /// <summary>Cups collected.</summary>
    public int goods;
    public int rank;

    public TalentShowEventData(int year, int week, int show_id, int group_id, int goods, int rank, long end_timestamp, long start_timestamp)
    {
        (this.year, this.week, this.show_id, this.group_id, this.goods, this.rank) = (year, week, show_id, group_id, goods, rank);
        if (end_timestamp != -1) this.end_timestamp = end_timestamp;
        if (start_timestamp != -1) this.start_timestamp = start_timestamp;
    }

    public TalentShowEventData(UserTalentShow data, int rank, long end_timestamp, long start_timestamp)
        : this(data.year, data.week_number, data.show_id, data.group_id, data.cup, rank, end_timestamp, start_timestamp) { }

    /// <summary>Seconds, by the server's clock.</summary>
    public double GetRemainTimeServer() => (DateTimeOffset.FromUnixTimeSeconds(end_timestamp).UtcDateTime - SpecNeeds.Calendar.ServerNow).TotalSeconds;

    public bool IsOver() => GetRemainTimeServer() <= 0;
}
