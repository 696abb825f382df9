using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Gifts;

/// <summary>
/// Stores support messages with their gifts, and presents for returning players, until the game has paid them out. No request adds a
/// support message: it has to be written into the table <c>notice</c> directly.
/// </summary>
sealed class GiftService(ShippedTables tables) : Service, IGreeter
{
    const int Day = 24 * 60 * 60;

    /// <summary>The maximum number of messages that one request can mark as read.</summary>
    const int MostNotices = 1000;

    /// <summary>
    /// Message numbers begin at a random number. The game pays only one gift for each number, so a new file mustn't repeat the numbers of a
    /// lost file.
    /// </summary>
    public override string Tables => """
        create table if not exists notice (id integer primary key autoincrement, uid integer not null, message text not null, item_id integer not null, item_count integer not null, is_read integer not null default 0);
        insert into sqlite_sequence select 'notice', abs(random() % 1000000000) where not exists (select 1 from sqlite_sequence where name = 'notice');
        create index if not exists notice_of on notice (uid, is_read);
        create table if not exists comeback (uid integer primary key, id integer not null) without rowid;
        """;

    public override void AddTo(Routes routes)
    {
        routes.Add<RequestPacket_NoticeData>("user/setReadUserNotice", SetRead);
        routes.Add<RequestPacket_ComebackRewardReceived>("user/setComebackReward", SetReceived);
    }

    public void Greet(ResponsePacket_Login reply, Call call)
    {
        reply.user_notice = call.Data.Read("select id, message, item_id, item_count from notice where uid = @0 and is_read = 0 order by id",
            row => new RequestPacket_Notice
            {
                id = row.GetInt32(0), uid = call.Player, message = row.GetString(1),
                item_id = row.GetInt32(2), item_count = row.GetInt32(3),
            },
            call.Player);
        var presents = tables.Rows<SpecComebackReward>("comeback_reward");
        double away = (double)(call.Now - PlayerFile.LastSeen(call, call.Player)) / Day;
        if (presents.Where(present => present.comback_daycount <= away).MaxBy(present => present.comback_daycount) is { } earned)
            call.Data.Execute("insert into comeback values (@0, @1) on conflict do update set id = max(id, @1)", call.Player, earned.id);
        if (call.Data.Read("select id from comeback where uid = @0", row => row.GetInt32(0), call.Player) is [var id]
            && presents.Find(present => present.id == id) is { } due)
            reply.comeback_reward = new() { id = due.id, comeback_daycount = due.comback_daycount, reward_group_id = due.reward_group_id };
    }

    static object SetRead(RequestPacket_NoticeData packet, Call call)
    {
        foreach (int id in (packet.id_list ?? throw new Refusal(Refusal.Unreadable, "No list")).Take(MostNotices))
            call.Data.Execute("update notice set is_read = 1 where id = @0 and uid = @1", id, call.Player);
        return new object();
    }

    static object SetReceived(RequestPacket_ComebackRewardReceived packet, Call call)
    {
        call.Data.Execute("delete from comeback where uid = @0 and id = @1", call.Player, packet.comeback_id);
        return new object();
    }
}
