/*
 * Sends a report when a level starts and another when it ends, and keeps the two in order. The end
 * report needs the GameId that comes with the reply to the start report, so SendGameEnd runs as a
 * routine that waits for it. The shared flag doingRequestGameStart tells that routine whether
 * waiting still makes sense.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Routine;

namespace Velmorra.Net;

/// <summary>The reports of a level's start and end. They are the only requests that are stored until the server has answered.</summary>
public static partial class NetworkRequest
{
    /// <summary>
    /// Compared with differences of Time.Now: a wait that begins at 100 is given up at 110.
    /// </summary>
    const float LongestWaitForStart = 10;

    /// <summary>Whether a start report is on its way. The end report waits for the answer, which it needs.</summary>
    static bool doingRequestGameStart;

    public static void RequestGameStart(IReportedLevel level, Action<ResponsePacket_GameStart>? onSuccess, bool isLeague)
    {
        if (!CanAsk) return;
        var rules = level.Rules;
        var packet = isLeague
            ? new RequestPacket_LeagueGameStart { league_id = level.League, original_gid = level.MapId }
            : new RequestPacket_GameStart();
        packet.map_version = SpecDataManager.Instance.mapDataVersion;
        packet.gid = isLeague ? level.Number : level.MapId;
        packet.use_pre_booster_list = level.PreBoosters;
        packet.move_count = rules.move.Count;
        packet.is_infinite_heart = PlayerDataManager.RemainUnlimitedLifeSecond > 0 ? 1 : 0;
        packet.pobble_gift_step = PlayerDataManager.GetPobbleGiftStep();
        packet.success_count = PlayerDataManager.LevelSuccessCount;
        packet.init_ccc = level.GetTotalRemainMissionCount();
        packet.init_ccw = rules.GetRemainMissionCost(0);
        packet.init_goal_count_list = level.GetRemainMissionCountString();
        // Without a version spec, the packet's default of 1 stays.
        packet.max_level = SpecDataManager.Instance.GetVersionSpec()?.max_level ?? packet.max_level;
        // Set before the request goes out, so that even a callback that came at once would find it
        // set and clear it. Success and failure both clear it; if it stayed set, an end report
        // without a GameId would wait for the full limit.
        doingRequestGameStart = true;
        NetworkManager.Request<ResponsePacket_GameStart>(isLeague ? "league/gameStart" : "game/gameStart", packet, reply =>
        {
            doingRequestGameStart = false;
            onSuccess?.Invoke(reply);
        }, () => doingRequestGameStart = false);
    }

    /// <summary>Reports a level's end. The player may leave the level before the answer has come.</summary>
    public static void RequestGameEnd(
        IReportedLevel level, BoardManager board, Action<ResponsePacket_GameEnd>? onSuccess, Action? onFail, bool isLeague, bool isTalent)
    {
        // EndPacket runs here, before the routine is started, so what happens to the board during
        // the wait can't change the counts.
        if (!CanAsk) onFail?.Invoke();
        else RoutineUtils.StartRoutine(SendGameEnd(level, EndPacket(level, board, isLeague, isTalent), onSuccess, onFail, isLeague));
    }

    static IEnumerator<Wait> SendGameEnd(
        IReportedLevel level, RequestPacket_GameEnd packet, Action<ResponsePacket_GameEnd>? onSuccess, Action? onFail, bool isLeague)
    {
        float start = Time.Now;
        while (level.GameId == 0 && doingRequestGameStart && Time.Now - start < LongestWaitForStart) yield return Wait.NextFrame;
        // The loop ends when the id has come, when the start request is over, or when time is up.
        // An id of 0 now means one of the last two, and only a timeout leaves the flag set.
        if (level.GameId == 0)
        {
            if (doingRequestGameStart) Log.Info("Timeout. doingRequestGameStart");
            onFail?.Invoke();
            yield break;
        }
        packet.game_id = level.GameId;
        NetworkManager.Request(isLeague ? "league/gameEnd" : "game/gameEnd", packet, onSuccess, onFail);
    }
}
