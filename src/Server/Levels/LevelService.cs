using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Levels;

/// <summary>Stores which levels players have tried and won, including levels of the league.</summary>
sealed class LevelService(IReadOnlyList<ILevelGuest> guests) : Service
{
    /// <summary>Seconds after which an attempt can be deleted. No game reports the end of an attempt so late.</summary>
    const int Lifetime = 90 * 24 * 60 * 60;

    /// <summary>
    /// How many of the newest attempts are always kept, even if the clock is wrong, and how many old attempts each new attempt deletes at
    /// most.
    /// </summary>
    const int Kept = 10_000, Portion = 20;

    public override string Tables => """
        create table if not exists attempt (game_id integer primary key autoincrement, uid integer not null, gid integer not null, started integer not null, ended integer, cleared integer not null default 0, league integer not null default 0);
        create index if not exists attempt_of on attempt (uid, cleared, ended, league, gid);
        """;

    public override void AddTo(Routes routes)
    {
        routes.Add<RequestPacket_GameStart>("game/gameStart", (packet, call) => Start(packet.gid, league: 0, call));
        routes.Add<RequestPacket_GameEnd>("game/gameEnd", End);
        routes.Add<RequestPacket_LeagueGameStart>("league/gameStart", (packet, call) => Start(packet.gid, packet.league_id, call));
        routes.Add<RequestPacket_LeagueGameEnd>("league/gameEnd", End);
    }

    /// <summary>
    /// Notes that a level begins, and gives the game a number for this attempt. If the player has already won the level, the old attempt
    /// continues, so that the win counts only once.
    /// </summary>
    /// <param name="gid">The level's number, in the main game or in the league.</param>
    /// <param name="league">The number of the league; 0 for a level of the main game.</param>
    /// <param name="call">The request of the player.</param>
    ResponsePacket_GameStart Start(int gid, int league, Call call)
    {
        var game = call.Data.Read("select game_id from attempt where uid = @0 and cleared = 1 and league = @1 and gid = @2", Id, call.Player, league, gid);
        if (game.Count == 0)
            game = call.Data.Read("insert into attempt (uid, gid, league, started) values (@0, @1, @2, @3) returning game_id",
                Id, call.Player, gid, league, call.Now);
        var reply = new ResponsePacket_GameStart { game_id = game[0] };
        call.Data.Execute(
            "delete from attempt where game_id in (select game_id from attempt order by game_id limit @0) and game_id <= @1 and started not between @2 and @3",
            Portion, reply.game_id - Kept, call.Now - Lifetime, call.Now);
        foreach (var guest in guests) guest.LevelBegins(reply, call);
        return reply;

        static int Id(SqliteDataReader row) => row.GetInt32(0);
    }

    /// <summary>
    /// Notes how an attempt ended. A lost attempt can still be won, because the player may continue the level. A won attempt stays won.
    /// </summary>
    ResponsePacket_GameEnd End(RequestPacket_GameEnd packet, Call call)
    {
        call.Data.Execute("update attempt set ended = @2 where game_id = @0 and uid = @1", packet.game_id, call.Player, call.Now);
        bool isFirstWin = packet.is_clear == 1
            && call.Data.Execute("update attempt set cleared = 1 where game_id = @0 and uid = @1 and cleared = 0", packet.game_id, call.Player) == 1;
        var reply = new ResponsePacket_GameEnd { server_clear_time = call.Clock.GetUtcNow().UtcDateTime };
        foreach (var guest in guests) guest.LevelEnds(packet, isFirstWin, reply, call);
        return reply;
    }
}
