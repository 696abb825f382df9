using System.Globalization;

namespace Velmorra.Data;

/// <summary>
/// A daily gift that the player has taken. The timestamp is the beginning of the gift's day, not the moment at which it was taken.
/// </summary>
public sealed record UserAttendanceData : ListedUserData, IFromOutside
{
    public int attendance_id;
    public int day;
    public int reward_id;
    public int received_timestamp;

    /// <summary>
    /// How many of the last gifts a record keeps: enough to tell which comes next, even if one was dated by a wrong clock.
    /// </summary>
    public const int Kept = 3;

    const int Day = 24 * 60 * 60;

    /// <summary>
    /// How many seconds earlier than in UTC a day begins in the far east. Adding this gives a date the same number all over the
    /// world, except on a few islands.
    /// </summary>
    const int Earliest = 13 * 60 * 60 + 50 * 60;

    public UserAttendanceData() { }

    public UserAttendanceData(int attendance_id, int day, int reward_id, int received_timestamp)
    {
        this.attendance_id = attendance_id;
        this.day = day;
        this.reward_id = reward_id;
        this.received_timestamp = received_timestamp;
    }

    /// <summary>Each date has only one gift, even if the player uses several devices or changes the time zone.</summary>
    string IFromOutside.Key => $"day:{DateOf(received_timestamp)}";

    /// <summary>The number of a date, which is the same in almost all time zones.</summary>
    /// <param name="midnight">When the date began in the player's time zone, in Unix seconds.</param>
    public static int DateOf(long midnight) => (int)Math.Floor((midnight + Earliest) / (double)Day);

    /// <summary>
    /// The date of the daily gift that a receipt is for; null for any other receipt. Early versions stored the
    /// time in the key, not the date.
    /// </summary>
    public static int? DateOf(UserReceiptData receipt) => receipt.key.Split(':') switch
    {
        ["day", var text] when int.TryParse(text, CultureInfo.InvariantCulture, out int date) => date,
        ["day", _, _, var text] when int.TryParse(text, CultureInfo.InvariantCulture, out int stamp) => DateOf(stamp),
        _ => null,
    };

    public object GetDictionaryKeyValue() => $"{attendance_id}:{day}:{reward_id}";
}
