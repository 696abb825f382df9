using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>Stores which daily gifts each player has taken. The last gift decides which gift comes next.</summary>
sealed class AttendanceService : Service, IGreeter
{
    /// <summary>How many daily gifts are stored for each player. No game reports an older gift again.</summary>
    const int Remembered = 100;

    /// <summary>
    /// Gifts are numbered in the order in which they were taken. Files of earlier servers have only dates, in an old table. These gifts
    /// move to the new table.
    /// </summary>
    public override string Tables => """
        create table if not exists attendance (uid integer not null, received integer not null, id integer not null, day integer not null, reward_group integer not null, primary key (uid, received, id, day)) without rowid;
        create table if not exists daily_gift (number integer primary key, uid integer not null, received integer not null, id integer not null, day integer not null, reward_group integer not null, unique (uid, received, id, day));
        insert or ignore into daily_gift select null, uid, received, id, day, reward_group from attendance order by received, day;
        delete from attendance;
        """;

    public override void AddTo(Routes routes) => routes.Add<RequestPacket_AttendanceRewardReceived>("user/setAttendanceReward", Keep);

    public void Greet(ResponsePacket_Login reply, Call call)
    {
        reply.user_info!.attendance_info = call.Data.Read("select id, day, reward_group, received from daily_gift where uid = @0 order by number desc limit @1",
            row => new UserAttendanceData(row.GetInt32(0), row.GetInt32(1), row.GetInt32(2), row.GetInt32(3)), call.Player, UserAttendanceData.Kept);
        reply.user_info.attendance_info.Reverse();
    }

    /// <summary>
    /// Stores that a gift was taken. The game repeats the request until it gets an answer, so each gift may be reported several times.
    /// </summary>
    static object Keep(RequestPacket_AttendanceRewardReceived packet, Call call)
    {
        call.Data.Execute("insert or ignore into daily_gift values (null, @0, @1, @2, @3, @4)",
            call.Player, packet.received_timestamp, packet.attendance_id, packet.day, packet.reward_group_id);
        call.Data.Execute(
            "delete from daily_gift where uid = @0 and number <= (select number from daily_gift where uid = @0 order by number desc limit 1 offset @1)",
            call.Player, Remembered);
        return new object();
    }
}
