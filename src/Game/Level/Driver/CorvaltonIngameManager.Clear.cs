using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;
using Earned = Velmorra.Data.GameEndInfo.EventType;

namespace Velmorra.Level;

/// <summary>A level is won. From the first moment on nothing can take it away again.</summary>
public sealed partial class CorvaltonIngameManager
{
    /// <summary>The last goal is reached, and the player sees it. What the board still does only adds to it.</summary>
    void Win()
    {
        NoteWin();
        Run(Cheer());
    }

    void NoteWin()
    {
        isGameClear = true;
        endClearMove = move.Count;
        NoteEarnings();
        DayOfWin.Note();
        NetworkRequest.RequestGameEnd(this, BoardManager.Instance, TakeClearReply, AppEventDataManager.LevelLocalClear, IsLeague, IsOpenTalentShow);
    }

    IEnumerator<Wait> Cheer()
    {
        charRig?.StateChange(InGameUICharacterRig.State.Success);
        yield return Wait.Until(() => MissionPanel is not GoalPanel { IsDone: false });
        cheer?.Show(move.Count);
    }

    public override void OnGameClear()
    {
        AppEventManager.SendVelmorraPlayCount();
        AppEventManager.SendLevelFunnel(gameStartMapData!.id);
        ReportEnd();
        if (isGameClear) NoteEarnings();
        else NoteWin();
        MMPConnectManager.Instance.SendLevelClear(gameStartMapData.id);
        ModePanel?.UpdateState(endClearMove);
        Run(OnGameClearRoutine());
    }

    /// <summary>In the order in which the lobby shows them.</summary>
    void NoteEarnings()
    {
        int difficulty = gameStartMapData!.difficulty, count = GetEventCoinCountByDifficulty();
        var earned = gameEndInfo.eventCoinCount;
        if (IsLeague && PlayerDataManager.CountingLeague != 0) earned[Earned.League] = count;
        if (IsOpenTalentShow) earned[Earned.TalentShow] = count;
        earned[Earned.BlockCollect] = outGameCollectCount;
        earned[Earned.DidavezArerur] = SpecDataManager.Instance.GetPobbleCookieDifficultGainCount(difficulty);
        earned[Earned.SeasonPass] = count;
        // The fireworks bring more, if the program lives to see them.
        gameEndInfo.coinCount = CorvaltonBlockConverterStageEnd.CoinsOfBoard();
        (gameEndInfo.level, gameEndInfo.isLeague, gameEndInfo.streak) = (outGameLevel, IsLeague, originSuccessCount);
        Dues.Keep(gameEndInfo);
    }

    /// <summary>By the stored record, also where the league has made the board harder.</summary>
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
