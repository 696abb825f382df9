using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Chat;

/// <summary>
/// Deletes old messages, so that a team's chat doesn't grow without end. Keeps the last thousand, and older messages that somebody can
/// still answer or claim.
/// </summary>
static class OldMessages
{
    const int Kept = 1000;

    /// <summary>How many old messages each new message deletes at most. So a long history is deleted in small steps.</summary>
    const int Portion = 20;

    const string Closed = $"""
        case type
            when 51 then not exists (select 1 from team_player p where p.uid = m.uid and p.team = m.team and p.status = 1)
            when 100 then not exists (select 1 from life_request r where r.uid = m.uid and r.team = m.team and r.time = m.time)
            when 102 then not exists (
                select 1 from json_each({ChatMessage.SoundExtra}, '$.gift_uid_list') mate join team_player p on p.uid = mate.value ->> 'uid' and p.team = m.team and p.status = 2
                where p.uid >= @3 and not exists (select 1 from gift_claim c where c.uid = p.uid and c.team = m.team and c.gift = m.time))
            else true end
        """;

    public static void Forget(Call call, int team) => call.Data.Execute($"""
        delete from chat_message where team = @0 and time in (select time from chat_message m
            where team = @0 and time < (select time from chat_message where team = @0 order by time desc limit 1 offset @1) and {Closed} order by time limit @2)
        """, team, Kept - 1, Portion, PlayerFile.FirstUid);
}
