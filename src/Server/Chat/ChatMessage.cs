using Velmorra.Engine.Storage;
using Velmorra.Server.Requests;
using Velmorra.Guild.Net;

namespace Velmorra.Server.Chat;

/// <summary>Something said in a team, or told to it.</summary>
/// <param name="Extra">JSON.</param>
sealed record ChatMessage(int Team, int Uid, string Name, ChatMessageType Type, string Text, string Extra)
{
    public const string Table = """
        create table if not exists chat_message (team integer not null, time integer not null, uid integer not null, name text not null, type integer not null, text text not null, extra text not null, primary key (team, time)) without rowid;
        """;

    /// <summary>Unix milliseconds. No other message of the team has the same, and later ones have later times.</summary>
    public long Time { get; init; }

    /// <summary>With its time.</summary>
    /// <param name="at">Unix seconds.</param>
    public ChatMessage Add(Call call, long at)
    {
        var stamped = this with
        {
            // Messages may be deleted, but their times don't come again.
            Time = call.Data.Read("update team set last_message = max(last_message + 1, @1) where id = @0 returning last_message", row => row.GetInt64(0), Team, at * 1000)[0],
        };
        call.Data.Execute("insert into chat_message values (@0, @1, @2, @3, @4, @5, @6)", Team, stamped.Time, Uid, Name, (int)Type, Text, Extra);
        return stamped;
    }
}
