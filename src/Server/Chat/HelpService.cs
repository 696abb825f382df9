using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Chat;

/// <summary>Keeps the lives that members send each other until they are taken.</summary>
sealed class HelpService : Service
{
    public override string Tables => """
        create table if not exists help (uid integer not null, request integer not null, sender integer not null, is_taken integer not null default 0, primary key (uid, request, sender)) without rowid;
        create index if not exists help_from on help (sender);
        """;

    public override void AddTo(Routes routes)
    {
        routes.Add<ReqBase>("guild/getHelpList", (_, call) => new ResponsePacketGetHeartList { help_list = Waiting(call) });
        routes.Add<ReqBase>("guild/getSendHelpList", (_, call) => new ResponsePacketGetHeartHelpList { send_help_list = Sent(call) });
        routes.Add<ReceiveHelpList>("guild/receiveHelp", Take);
    }

    static List<GetHelpList> Waiting(Call call) => call.Data.Read("""
        select request, sender, record ->> 'nickname' from help left join player on player.uid = sender where help.uid = @0 and is_taken = 0 order by request, sender
        """, row => new GetHelpList(row.GetInt64(0), row.GetInt32(1), row.IsDBNull(2) ? Rivals.Find(row.GetInt32(1))?.Name : row.GetString(2), (int)ChatMessageType.HELP_ENERGY), call.Player);

    static List<GetHelpSendList> Sent(Call call) =>
        call.Data.Read("select request from help where sender = @0 order by request", row => new GetHelpSendList { request_timestamp = row.GetInt64(0) }, call.Player);

    /// <summary>Who hasn't heard the answer asks again, and hears the same.</summary>
    static object Take(ReceiveHelpList packet, Call call)
    {
        int taken = call.Data.Execute("update help set is_taken = 1 where uid = @0 and request = @1 and sender = @2", call.Player, packet.request_timestamp, packet.sender_uid);
        return taken == 1 ? new ResponsePacket_Receive { success_count = 1 } : throw new Refusal(Refusal.Unknown, "Nobody has sent that life");
    }
}
