using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;
using Earned = Velmorra.Data.GameEndInfo.EventType;

namespace Velmorra.Level;

/// <summary>What happens when a level is won. Once the last goal is reached, nothing can undo the win.</summary>
public sealed partial class CorvaltonIngameManager
{
    /// <summary>
    /// Saves the win and reports it to the server, in the same frame in which the last goal is reached. Whatever still happens on the board
    /// can only add to the earnings.
    /// </summary>
    void Win()
    {
        if (isGameClear) return;
        isGameClear = true;
        endClearMove = move.Count;
        AppEventManager.SendVelmorraPlayCount();
        AppEventManager.SendLevelFunnel(gameStartMapData!.id);
        ReportEnd();
        NoteEarnings();
        DayOfWin.Note();
        NetworkRequest.RequestGameEnd(this, BoardManager.Instance, TakeClearReply, AppEventDataManager.LevelLocalClear, IsLeague, IsOpenTalentShow);
        MMPConnectManager.Instance.SendLevelClear(gameStartMapData.id);
    }

    void CheerWin()
    {
        Win();
        Run(Cheer());
    }

    IEnumerator<Wait> Cheer()
    {
        charRig?.StateChange(InGameUICharacterRig.State.Success);
        yield return Wait.Until(() => MissionPanel is not GoalPanel { IsDone: false });
        cheer?.Show(move.Count);
    }

    /// <summary>
    /// Called when the board has come to rest after the win, to start the fireworks. Reads the number of moves again, since a swap that was
    /// still running has used one.
    /// </summary>
    public override void OnGameClear()
    {
        Win();
        endClearMove = move.Count;
        ModePanel?.UpdateState(endClearMove);
        Run(OnGameClearRoutine());
    }

    /// <summary>Notes what the level has earned, in the order in which the lobby shows it.</summary>
    void NoteEarnings()
    {
        int difficulty = gameStartMapData!.difficulty, count = GetEventCoinCountByDifficulty();
        var earned = gameEndInfo.eventCoinCount;
        if (round is { IsCounted: true }) earned[Earned.League] = count;
        if (IsOpenTalentShow) earned[Earned.TalentShow] = count;
        earned[Earned.BlockCollect] = outGameCollectCount;
        earned[Earned.DidavezArerur] = SpecDataManager.Instance.GetPobbleCookieDifficultGainCount(difficulty);
        earned[Earned.SeasonPass] = count;
        // This is the minimum. The fireworks add more coins, unless the program ends before them.
        gameEndInfo.coinCount = CorvaltonBlockConverterStageEnd.LeastCoinsWith(move.Count);
        (gameEndInfo.level, gameEndInfo.isLeague, gameEndInfo.league, gameEndInfo.streak) = (outGameLevel, IsLeague, round?.League ?? 0, originSuccessCount);
        Dues.Keep(gameEndInfo);
    }

    /// <summary>Adds the pieces that are picked up after the win, while the board still moves.</summary>
    void NotePickup()
    {
        if (!isGameClear) return;
        gameEndInfo.eventCoinCount[Earned.BlockCollect] = outGameCollectCount;
        Dues.Keep(gameEndInfo);
    }

    /// <summary>
    /// How many points a win brings for events. This depends on the level's own difficulty, even if the league gives the level other
    /// colours.
    /// </summary>
    public static int GetEventCoinCountByDifficulty() => gameStartMapData?.difficulty switch { 2 => 5, 1 => 3, _ => 1 };

    void TakeClearReply(ResponsePacket_GameEnd reply)
    {
        AppEventDataManager.LevelClear(reply.server_clear_time);
        TalentShowProgress(reply.user_talent_show_info);
        PlayerDataManager.guild_id = reply.guild_id;
    }

    IEnumerator<Wait> OnGameClearRoutine()
    {
        yield return Wait.Seconds(0.25f);
        CreateStageEnd();
        if (tabObj != null) tabObj.Active = WinShow.CanSkip;
        while (PopupManager.Instance.IsOpendedPopup()) yield return Wait.NextFrame;
        while (BoardManager.Instance.workingActivates.Count > 0) yield return Wait.NextFrame;

        PlayerDataManager.BookClear(gameEndInfo);
        ClimbRanking();
        PlayerDataManager.SaveUserData(uploadServer: true);
        var popup = (PopupGameClear)PopupManager.Instance.Open(E_Popup.PopupGameClear);
        popup.InitGameLevel(outGameLevel, endClearMove, gameStartMapData!.difficulty);
        if (tabObj != null) tabObj.Active = false;
    }

    void ClimbRanking()
    {
        if (MNTimer.isRankRefresh)
        {
            NetworkRequest.RequestGetGlobalRank(null);
            MNTimer.ResetRankTimer();
        }
        else if (IsLeague) MNTimer.LocalLeagueRank();
        else MNTimer.LocalRankUp(outGameLevel);
    }

    void ReportEnd()
    {
        if (IsLeague && PlayerDataManager.leagueEventData is { } league)
            AppEventManager.SendLeagueRoundEnd(this, league.group_id, MNTimer.GetLeagueTimer() / 60, league.tiara, league.rank);
        else AppEventManager.SendAppEventLevelEnd(this);
    }
}
