using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>
/// Reports to the server which daily gifts the player has taken. Each report is kept and sent again until the server has replied.
/// </summary>
static class AttendanceReports
{
    /// <summary>
    /// Sends one report after the other, in the order in which the gifts were taken: the server takes the one that comes last for the last gift.
    /// Gifts that are no longer in the player's list aren't reported. Later ones were taken since, perhaps on another device, and the calendar would
    /// be set back.
    /// </summary>
    public static void Send()
    {
        var taken = PlayerDataManager.userData!.attendance_info;
        Dues.Of<UserAttendanceData>().FindAll(old => !taken.Contains(old)).ForEach(Dues.Settle);
        if (Dues.Of<UserAttendanceData>().MinBy(taken.IndexOf) is not { } claim) return;
        NetworkRequest.RequestAttendanceRewardReceived(() =>
        {
            Dues.Settle(claim);
            Send();
        }, null, claim.attendance_id, claim.received_timestamp, claim.day, claim.reward_id);
    }
}
