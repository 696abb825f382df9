using System.Text.Json.Nodes;
using Velmorra.Server.Requests;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>A member's request for lives. Only the newest request of each player counts.</summary>
/// <param name="Time">The time of the request's message in the chat, which identifies the request.</param>
/// <param name="Asked">When the player asked, in Unix seconds.</param>
sealed record LifeRequest(int Uid, string Name, int Team, long Time, long Asked)
{
    public const int Lives = 5;
    const int Pause = 4 * 60 * 60;

    /// <summary>Seconds for which a taken life stays stored, in case the game missed the reply and asks again.</summary>
    const int Remembered = 30 * 24 * 60 * 60;

    /// <summary>Creates a table for the requests, and a table for the lives that were sent.</summary>
    public const string Table = """
        create table if not exists life_request (uid integer primary key, team integer not null, time integer not null, asked integer not null);
        create index if not exists life_request_in on life_request (team);
        create table if not exists help (uid integer not null, request integer not null, sender integer not null, is_taken integer not null default 0, primary key (uid, request, sender)) without rowid;
        create index if not exists help_from on help (sender);
        """;

    /// <summary>When the player may ask again, in Unix seconds.</summary>
    public long PauseEnds => Asked + Pause;

    public static LifeRequest? Of(Call call, int uid) => Find(call, "uid = @0", uid).SingleOrDefault();

    /// <summary>The team's requests that still need lives, from players who are still members.</summary>
    public static List<LifeRequest> Open(Call call, int team) =>
        Find(call, "team = @0 and exists (select 1 from team_player p where p.uid = r.uid and p.team = r.team and p.status = 2)", team)
            .FindAll(request => request.Helps(call) < Lives);

    /// <summary>
    /// Whether the player may ask for lives now. A last request in the future doesn't count, because the clock was set back since.
    /// </summary>
    public static bool MayAsk(Call call, int uid, long at) => Of(call, uid) is not { } last || last.PauseEnds <= at || last.Asked > at;

    public static LifeRequest Ask(Call call, Member member, long at)
    {
        if (!MayAsk(call, member.Uid, at)) throw Refuse.AskedAlready;
        call.Data.Execute("delete from help where uid = @0 and request < @1 and is_taken = 1", member.Uid, (at - Remembered) * 1000);
        var message = new ChatMessage(member.Team, member.Uid, member.Name, ChatMessageType.REQ_ENERGY, "", "{}").Add(call, at);
        call.Data.Execute("insert or replace into life_request values (@0, @1, @2, @3)", member.Uid, member.Team, message.Time, at);
        return new(member.Uid, member.Name, member.Team, message.Time, at);
    }

    /// <summary>
    /// Sends a life from a member for another member's request. Each member can help with a request only once. The life is announced in the
    /// chat.
    /// </summary>
    public static LifeRequest Help(Call call, Member member, long time, long at)
    {
        var request = Open(call, member.Team).Find(request => request.Time == time && request.Uid != member.Uid) ?? throw Refuse.NoHelp;
        if (call.Data.Execute("insert or ignore into help (uid, request, sender) values (@0, @1, @2)", request.Uid, time, member.Uid) == 0) throw Refuse.NoHelp;
        call.Data.Execute("update team_player set helps = helps + 1 where uid = @0 and team = @1", member.Uid, member.Team);
        var extra = new JsonObject
        {
            ["requestMessageKey"] = time, ["requester"] = request.Uid, ["requesterName"] = request.Name,
            ["requestCount"] = Lives, ["receiveCount"] = request.Helps(call),
        };
        new ChatMessage(member.Team, member.Uid, member.Name, ChatMessageType.HELP_ENERGY, "", extra.ToJsonString()).Whisper(call, at);
        return request;
    }

    public static string Extra(long time, int helps) =>
        new JsonObject { ["requestMessageKey"] = time, ["requestCount"] = Lives, ["receiveCount"] = helps, ["created"] = time / 1000 }.ToJsonString();

    public int Helps(Call call) => call.Data.Read("select count(*) from help where uid = @0 and request = @1", row => row.GetInt32(0), Uid, Time)[0];

    public bool HasHelped(Call call, int uid) =>
        call.Data.Read("select 1 from help where uid = @0 and request = @1 and sender = @2", static _ => 1, Uid, Time, uid).Count > 0;

    static List<LifeRequest> Find(Call call, string condition, int value) =>
        call.Data.Read($"select r.uid, coalesce(m.name, ''), r.team, r.time, asked from life_request r left join chat_message m using (team, time) where r.{condition}",
            row => new LifeRequest(row.GetInt32(0), row.GetString(1), row.GetInt32(2), row.GetInt64(3), row.GetInt64(4)), value);
}
