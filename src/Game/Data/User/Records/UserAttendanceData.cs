namespace Velmorra.Data;

/// <summary>A reward claimed for coming back on a day.</summary>
public sealed record UserAttendanceData : ListedUserData, IFromOutside
{
    public int attendance_id;
    public int day;
    public int reward_id;
    public int received_timestamp;

    /// <summary>So many of them tell which comes next, though a clock was wrong for one.</summary>
    public const int Kept = 3;

    public UserAttendanceData() { }

    public UserAttendanceData(int attendance_id, int day, int reward_id, int received_timestamp)
    {
        this.attendance_id = attendance_id;
        this.day = day;
        this.reward_id = reward_id;
        this.received_timestamp = received_timestamp;
    }

    string IFromOutside.Key => $"day:{attendance_id}:{day}:{received_timestamp}";

    public object GetDictionaryKeyValue() => $"{attendance_id}:{day}:{reward_id}";
}
