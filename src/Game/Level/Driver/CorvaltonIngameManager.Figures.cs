/*
 * Gives reports their view of a level through the explicit IReportedLevel members, where a missing
 * map, round or count reads as 0. The starting figures are set in OnGameStart, booster uses grow
 * through AddBoosterUseCount, and earnings come from the static gameEndInfo, which the next start
 * replaces. Lists of counts leave as one comma-joined string, in which only the position tells
 * what a number counts.
 */
using System.Globalization;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Level;

/// <summary>What reports tell about the level.</summary>
public sealed partial class CorvaltonIngameManager : IReportedLevel
{
    /// <summary>
    /// The order here is the order of the numbers in the report: two of S1 and one of S4 give
    /// "2,0,1".
    /// </summary>
    static readonly string[] chosenPieces = ["S1", "S3", "S4"];

    InGameManager IReportedLevel.Rules => this;
    int IReportedLevel.GameId => gameID;
    int IReportedLevel.MapId => gameStartMapData?.id ?? 0;
    int IReportedLevel.Number => outGameLevel;
    int IReportedLevel.League => round?.League ?? 0;
    DateTime IReportedLevel.Started => gameStartTime;
    int IReportedLevel.Streak => originSuccessCount;
    (int Moves, int Pieces, int Weight) IReportedLevel.AtStart => (init_move, init_ccc, init_ccw);
    string IReportedLevel.PreBoosters => GetPreboosterBoosterStringData();
    int IReportedLevel.Uses(Booster.Type type) => GetBoosterUseCount(type);
    int IReportedLevel.GiftStep => activedPobbleGift;
    int IReportedLevel.ContinueMoves => continue_move_cnt;
    int IReportedLevel.Tiaras => gameEndInfo.eventCoinCount.GetValueOrDefault(GameEndInfo.EventType.League);
    int IReportedLevel.Cups => gameEndInfo.eventCoinCount.GetValueOrDefault(GameEndInfo.EventType.TalentShow);

    public int GetTotalRemainMissionCount() => missions.Sum(mission => mission.count);
    /// <summary>
    /// An index past the last mission gives 0, so callers needn't check how many there are. It must
    /// not be negative.
    /// </summary>
    public int GetRemainMissionCount(int index) => index < missions.Count ? missions[index].count : 0;
    public string GetRemainMissionCountString() => Join(missions.Select(mission => mission.count));
    public int GetPreboosterCount(string blockID) => preboosters?.Find(chosen => chosen.block.BlockID == blockID)?.count ?? 0;
    public string GetPreboosterBoosterStringData() => Join(chosenPieces.Select(GetPreboosterCount));
    public int GetBoosterUseCount(Booster.Type type) => boosterUseCount.GetValueOrDefault(type);
    /// <summary>
    /// A type without an entry counts as 0, so its first use stores 1.
    /// </summary>
    public void AddBoosterUseCount(Booster.Type type) => boosterUseCount[type] = GetBoosterUseCount(type) + 1;

    static string Join(IEnumerable<int> counts) => string.Join(',', counts.Select(count => count.ToString(CultureInfo.InvariantCulture)));

    // Nothing in the game calls this yet.
    public string GetTotalBoosterUseCount() => Join(Enum.GetValues<Booster.Type>().Select(GetBoosterUseCount));
}
