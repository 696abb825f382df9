using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Players;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>Stores the lives that members send each other, until the receivers take them. Also remembers who has sent which life.</summary>
sealed class HelpService(TeamLife life) : Service, IGreeter
{
    public override string Tables => LifeRequest.Table + PassGift.Table;

    public override void AddTo(Routes routes)
    {
        routes.Add<ReqBase>("guild/getHelpList", (_, call) => new ResponsePacketGetHeartList { help_list = Waiting(call) });
        routes.Add<ReqBase>("guild/getSendHelpList", (_, call) => new ResponsePacketGetHeartHelpList { send_help_list = Sent(call) });
        routes.Add<ReceiveHelpList>("guild/receiveHelp", Take);
    }

    /// <summary>Tells the game when the player may ask for lives again. This replaces the time that the game has saved.</summary>
    public void Greet(ResponsePacket_Login reply, Call call) =>
        reply.user_info!.guild_life_expire_timestamp = LifeRequest.MayAsk(call, call.Player, call.Now) ? 0 : (int)LifeRequest.Of(call, call.Player)!.PauseEnds;

    List<GetHelpList> Waiting(Call call)
    {
        life.CatchUp(call, TeamPlayer.TeamOf(call, call.Player));
        return call.Data.Read("""
            select request, sender, name from help left join profile on profile.uid = sender where help.uid = @0 and is_taken = 0 order by request, sender
            """, row => new GetHelpList(
                row.GetInt64(0), row.GetInt32(1), row.IsDBNull(2) ? Rivals.Find(row.GetInt32(1))?.Name ?? "" : row.GetString(2),
                (int)ChatMessageType.HELP_ENERGY), call.Player);
    }

    /// <summary>
    /// The requests for lives that the player has helped with, and the gifts that the player has claimed. The game doesn't offer them a
    /// second time.
    /// </summary>
    static List<GetHelpSendList> Sent(Call call) =>
        call.Data.Read("select request from help where sender = @0 union select gift from gift_claim where uid = @0 order by 1",
            row => new GetHelpSendList { request_timestamp = row.GetInt64(0) }, call.Player);

    /// <summary>Marks a life as taken. If the game repeats the request, it gets the same answer.</summary>
    static object Take(ReceiveHelpList packet, Call call)
    {
        int taken = call.Data.Execute("update help set is_taken = 1 where uid = @0 and request = @1 and sender = @2",
            call.Player, packet.request_timestamp, packet.sender_uid);
        return taken == 1 ? new ResponsePacket_Receive { success_count = 1 } : throw new Refusal(Refusal.Unknown, "Nobody has sent that life");
    }
}
