using Module_3Match;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Level;

/// <summary>Tells the server how the level began and ended.</summary>
sealed class LevelReport(LevelDriver driver) : IReportedLevel
{
    static readonly Booster.Type[] boosters = [Booster.Type.Hammer, Booster.Type.Darts, Booster.Type.Roller, Booster.Type.Shuffler];

    public InGameManager Rules => driver;
    public int GameId { get; private set; }
    public int MapId => driver.levelId;
    public int Number => driver.levelId;
    public string PreBoosters => "0,0,0";
    public string BoosterUses => string.Join(',', boosters.Select(type => driver.boosters?.Uses(type) ?? 0));

    public void SendStart() => NetworkRequest.RequestGameStart(this, reply => GameId = reply.game_id, isLeague: false);

    public void SendEnd() => NetworkRequest.RequestGameEnd(this, BoardManager.Instance, null, null, isLeague: false, isTalent: false);
}
