/*
 * Collects what the server and the event reports need to know about one play of a level. The
 * driver makes it once the game is set up, then calls SendStart, SendMove for moves and SendEnd
 * when the level is won or lost. It hands itself over as the IReportedLevel, mixing values frozen
 * at its creation, such as AtStart and Streak, with ones read live from the driver. GameId stays 0
 * until the server has answered the start request.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>Tells the server, and the reports, how the level began, went and ended.</summary>
sealed class LevelReport : IReportedLevel
{
    readonly LevelDriver driver;

    public LevelReport(LevelDriver driver)
    {
        this.driver = driver;
        // Frozen here because moves and goals change during play. Goals of 10 and 15 pieces give
        // 25 as the second value.
        AtStart = (driver.move.Count, driver.missions.Sum(mission => mission.count), driver.GetRemainMissionCost(0));
    }

    public InGameManager Rules => driver;
    public int GameId { get; private set; }
    public int MapId => driver.levelId;
    public int Number => driver.levelId;
    public DateTime Started { get; } = PlayerNeeds.Clock.GetUtcNow().UtcDateTime;
    public int Streak { get; } = PlayerDataManager.LevelSuccessCount;
    public (int Moves, int Pieces, int Weight) AtStart { get; }
    public string PreBoosters => "0,0,0";
    public int Uses(Booster.Type type) => driver.boosters?.Uses(type) ?? 0;

    public void SendStart()
    {
        if (MapId == 1) AppEventManager.SendAppEventFunnel(AppEventManager.FunnelStep.Level1Entered);
        AppEventDataManager.AddPlayCount();
        AppEventManager.SendAppEventLevelStart("Main");
        driver.AddEvent(InGameManager.EventType.Shuffle, _ => AppEventManager.SendAppEventBlockMixed(this));
        NetworkRequest.RequestGameStart(this, reply => GameId = reply.game_id, isLeague: false);
    }

    /// <summary>
    /// A swap of two cells sends the IDs of both blocks. Without a second cell, the first ID is
    /// that of the move's own block and the second is null.
    /// </summary>
    public void SendMove(EventInfo move) => AppEventManager.SendAppEventBlockMoved(this,
        move.swapInfo is { slotB: not null } swap ? IdAt(swap.slotA) : move.block?.BlockID, IdAt(move.swapInfo?.slotB));

    public void SendBoosterChosen(Booster.Type type) => AppEventManager.SendAppEventIngameItemClick(this, type);
    public void SendBoosterUsed(Booster.Type type) => AppEventManager.SendAppEventIngameItemUse(this, type);

    public void SendEnd()
    {
        if (driver.isSuccess)
        {
            AppEventManager.SendLevelFunnel(MapId);
            MMPConnectManager.Instance.SendLevelClear(MapId);
        }
        AppEventManager.SendAppEventLevelEnd(this);
        AppEventManager.SendVelmorraPlayCount();
        // A win is recorded either way: with the server's time when the reply comes, or locally
        // through this fallback. A loss needs neither.
        Action? onFail = driver.isSuccess ? AppEventDataManager.LevelLocalClear : null;
        NetworkRequest.RequestGameEnd(this, BoardManager.Instance, TakeReply, onFail, isLeague: false, isTalent: false);
    }

    void TakeReply(ResponsePacket_GameEnd reply)
    {
        if (driver.isSuccess) AppEventDataManager.LevelClear(reply.server_clear_time);
    }

    static string? IdAt(SlotObject? cell) => cell?.Blocks[Layer.Block]?.info?.BlockID;
}
