using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Levels;

/// <summary>Keeps which levels were tried and cleared.</summary>
sealed class LevelService : Service
{
    public override string Tables => """
        create table if not exists attempt (game_id integer primary key autoincrement, uid integer not null, gid integer not null, started integer not null, ended integer, cleared integer not null default 0);
        create index if not exists attempt_of on attempt (uid, gid);
        """;

    public override void AddTo(Routes routes)
    {
        routes.Add<RequestPacket_GameStart>("game/gameStart", Start);
        routes.Add<RequestPacket_GameEnd>("game/gameEnd", End);
    }

    static object Start(RequestPacket_GameStart packet, Call call) => new ResponsePacket_GameStart
    {
        game_id = call.Data.Read("insert into attempt (uid, gid, started) values (@0, @1, @2) returning game_id", row => row.GetInt32(0), call.Player, packet.gid, call.Now)[0],
    };

    /// <summary>One attempt may be lost, then continued and won, and reports may come days late: a clear stays a clear.</summary>
    static object End(RequestPacket_GameEnd packet, Call call)
    {
        call.Data.Execute("update attempt set ended = @2, cleared = max(cleared, @3) where game_id = @0 and uid = @1",
            packet.game_id, call.Player, call.Now, packet.is_clear == 1 ? 1 : 0);
        return new ResponsePacket_GameEnd { server_clear_time = call.Clock.GetUtcNow().UtcDateTime };
    }
}
