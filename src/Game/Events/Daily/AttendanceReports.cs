using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>
/// Reports to the server which daily gifts the player has taken. Each report is kept and sent again until the server has replied.
/// </summary>
static class AttendanceReports
{
    public static void Send()
    {
        foreach (var claim in Dues.Of<UserAttendanceData>())
            NetworkRequest.RequestAttendanceRewardReceived(
                () => Dues.Settle(claim), null, claim.attendance_id, claim.received_timestamp, claim.day, claim.reward_id);
    }
}
