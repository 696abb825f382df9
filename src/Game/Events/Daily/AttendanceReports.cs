using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Events;

/// <summary>Tells the server which gifts for coming back the player has taken, until it has answered.</summary>
static class AttendanceReports
{
    public static void Send()
    {
        foreach (var claim in Dues.Of<UserAttendanceData>())
            NetworkRequest.RequestAttendanceRewardReceived(
                () => Dues.Settle(claim), null, claim.attendance_id, claim.received_timestamp, claim.day, claim.reward_id);
    }
}
