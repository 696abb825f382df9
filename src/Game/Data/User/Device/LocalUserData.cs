using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>What belongs to this device and never reaches the server.</summary>
public sealed class LocalUserData
{
    public bool isHintOn = true;
    public bool isSFXOn = true;
    public bool isBGMOn = true;
    public bool isNotificationOn = true;
    public bool isTeamChatOn = true;
    public bool isHapticOn;
    public List<LocalTimerData> localTimerList = [];
    public List<LocalPurchaseData> localPurchaseList = [];

    /// <summary>Shop ids of the latest purchases, newest first; 0 for none.</summary>
    public int[] purchaseHistory = new int[10];

    /// <summary>The day of the attendance calendar that comes next, from 1. After a missed day, it is 1 again.</summary>
    public int attendanceDayCount;

    /// <summary>When the day of the last daily gift began, in Unix seconds.</summary>
    public int lastAttendanceTimestamp;

    /// <summary>
    /// A copy of this data for staging servers, which have timers and purchases of their own. Null until any of them is changed there.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public LocalUserData? staging;
}
