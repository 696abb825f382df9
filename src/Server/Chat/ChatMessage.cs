using Microsoft.Data.Sqlite;
using Velmorra.Server.Requests;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>A message in a team's chat: a member's text or request, or a notice such as the arrival of a new member.</summary>
/// <param name="Extra">Details as JSON. They depend on the type.</param>
sealed record ChatMessage(int Team, int Uid, string Name, ChatMessageType Type, string Text, string Extra)
{
    public const int PageSize = 40;

    public const string Table = """
        create table if not exists chat_message (team integer not null, time integer not null, uid integer not null, name text not null, type integer not null, text text not null, extra text not null, primary key (team, time)) without rowid;
        create index if not exists chat_message_of on chat_message (uid);
        """;

    /// <summary>
    /// SQL for a message's details. Damaged details count as empty, so that one bad message doesn't block the team's chat.
    /// </summary>
    public const string SoundExtra = "iif(json_valid(extra), extra, '{}')";

    /// <summary>
    /// SQL for a page of older messages. Leaves out answered requests to join. Also leaves out requests for lives that are full or
    /// replaced, or whose sender has left.
    /// </summary>
    const string Past = $"""
        select time, uid, name, type, text, {SoundExtra}, (select count(*) from help h where h.uid = m.uid and h.request = m.time) helps from chat_message m where team = @0 and time < @1 and (
            type not in (51, 100)
            or type = 51 and exists (select 1 from team_player p where p.uid = m.uid and p.team = m.team and p.status = 1 and m.time >= p.since * 1000)
            or type = 100 and helps < @2 and exists (select 1 from life_request r join team_player p using (uid, team) where r.uid = m.uid and r.team = m.team and r.time = m.time and p.status = 2)
        ) order by time desc limit @3
        """;

    /// <summary>
    /// Unix milliseconds. Each message has a later time than all earlier messages of the team, so the time also serves as the message's id.
    /// </summary>
    public long Time { get; init; }

    public static ChatMessage Said(Member member, string text) => new(member.Team, member.Uid, member.Name, ChatMessageType.MESSAGE, text, "{}");

    /// <summary>Replaces line breaks and other control characters with spaces, so that no text takes up many lines.</summary>
    public static string OneLine(string text) =>
        string.Concat(text.Select(static letter => char.IsControl(letter) || letter is '\u2028' or '\u2029' ? ' ' : letter)).Trim();

    /// <summary>A page of messages from before the given time, the newest first.</summary>
    public static (List<ChatMessage> Messages, bool IsLast) Before(Call call, int team, long time)
    {
        var messages = call.Data.Read(Past, row => Read(team, row), team, time, LifeRequest.Lives, PageSize + 1);
        return (messages.Count > PageSize ? messages[..PageSize] : messages, messages.Count <= PageSize);
    }

    /// <summary>Stores the message, and sends it to all members who have the chat open.</summary>
    /// <param name="at">Unix seconds.</param>
    public ChatMessage Add(Call call, long at)
    {
        var stamped = Stamp(call, at).Counted(0);
        call.Data.Execute("insert into chat_message values (@0, @1, @2, @3, @4, @5, @6)", Team, stamped.Time, Uid, Name, (int)Type, Text, stamped.Extra);
        OldMessages.Forget(call, Team);
        call.Data.Then(() => call.Rooms.Hear(stamped));
        return stamped;
    }

    /// <summary>Sends the message to members who have the chat open now, without storing it.</summary>
    /// <param name="at">Unix seconds.</param>
    public void Whisper(Call call, long at)
    {
        var stamped = Stamp(call, at);
        call.Data.Then(() => call.Rooms.Hear(stamped));
    }

    /// <summary>Gives the message a time that no other message of the team has ever had.</summary>
    public ChatMessage Stamp(Call call, long at) => this with
    {
        Time = call.Data.Read("update team set last_message = max(last_message + 1, @1) where id = @0 returning last_message",
            row => row.GetInt64(0), Team, at * 1000)[0],
    };

    /// <summary>Adds the number of sent lives to a request for lives. Returns other messages unchanged.</summary>
    ChatMessage Counted(int helps) => Type == ChatMessageType.REQ_ENERGY ? this with { Extra = LifeRequest.Extra(Time, helps) } : this;

    /// <summary>Reads a message from its row. Removes line breaks, which earlier servers stored.</summary>
    static ChatMessage Read(int team, SqliteDataReader row) =>
        new ChatMessage(
            team, row.GetInt32(1), row.GetString(2), (ChatMessageType)row.GetInt32(3), OneLine(row.GetString(4)), row.GetString(5))
        {
            Time = row.GetInt64(0),
        }.Counted(row.GetInt32(6));
}
