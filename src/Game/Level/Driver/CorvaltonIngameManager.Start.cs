using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>How a level begins.</summary>
public sealed partial class CorvaltonIngameManager
{
    /// <summary>How many seconds after the start the gifts of a winning streak come at the earliest.</summary>
    const float GiftDelay = 1.5f;

    const int LeagueDifficulty = 3;

    public override void OnGameStart()
    {
        base.OnGameStart();
        var record = gameStartMapData!;
        LevelNeeds.Lobby.ForgetClear();
        EarnedRewards.PayLeftovers();
        // Closes a talent show that has ended. Otherwise the cups of this level would be added to those of the old show.
        PlayerDataManager.RefreshTalentRewardAble();
        (round, gameStartRound) = (NextRound, null);
        outGameLevel = round?.Number ?? PlayerDataManager.Level;
        gameStartTime = PlayerNeeds.Clock.GetUtcNow().UtcDateTime;
        originSuccessCount = PlayerDataManager.LevelSuccessCount;

        var map = ToPlay(record);
        BoardView.Fit(CameraAssistant!, map.size);
        TakePreboosters();
        InitializeGame(map, CosmeticRandom.Range(int.MinValue, int.MaxValue));
        (init_move, init_ccc, init_ccw) = (move.Count, GetTotalRemainMissionCount(), GetRemainMissionCost(0));
        gameEndInfo = new();
        ListenForPickups();
        AddEvent(EventType.StateChange, _ => { if (state == GameState.Success) CheerWin(); });
        AddEvent(EventType.Shuffle, _ => AppEventManager.SendAppEventBlockMixed(this));
        Audio.PlayMusic("BGM_GAME");
        Audio.PrepareMusic("BGM_LOBBY");
        if (PlayerDataManager.Level >= OptionDataManager.PobbleGiftStartLevel) Run(CreatePobbleGiftRoutine(GiftDelay));
        HintAssistant!.isHintOn = LocalUserDataManager.IsHintOn;
        ReportStart(record);
        PlayerDataManager.SetNeedLifeReduceOnStart();
        PlayerDataManager.ClearSuccessCount();
        PlayerDataManager.IncreaseTryCount();
        Run(Appear());
    }

    /// <summary>Takes the chosen boosters from the player's stock. Not earlier, since the program may end while the level loads.</summary>
    static void TakePreboosters() => InitPreboosters(preboosters?
        .FindAll(static chosen => chosen.Take?.Invoke() != false)
        .ConvertAll(static taken => new PreBoosterData(taken.block, taken.count)));

    /// <summary>Makes the board's own copy of the level: with the moves of an A/B test's group, or with fewer for the league.</summary>
    MapData ToPlay(GameJsonData record)
    {
        var map = record.ConvertToData();
        if (ABTest.MovesTest.IsABTestRunning() && record.moves_b >= 1) map.moves = record.moves_b;
        if (!IsLeague) return map;
        DressForLeague(map);
        map.moves = Math.Max(1, (int)((100 - OptionDataManager.LeagueMoveCountDeclineProb) / 100f * map.moves));
        return map;
    }

    /// <summary>Gives a plain level the colours of the league. Hard levels keep their own.</summary>
    internal static void DressForLeague(MapData map)
    {
        if (map.difficulty == 0) map.difficulty = LeagueDifficulty;
    }

    void ReportStart(GameJsonData record)
    {
        if (record.id == 1) AppEventManager.SendAppEventFunnel(AppEventManager.FunnelStep.Level1Entered);
        AppEventDataManager.AddPlayCount();
        if (IsLeague && PlayerDataManager.leagueEventData is { } league)
            AppEventManager.SendLeagueRoundStart(league.group_id, MNTimer.GetLeagueTimer() / 60, league.tiara, league.rank);
        else AppEventManager.SendAppEventLevelStart(startRute.ToString());
        if (!allLevelValidationCheck) NetworkRequest.RequestGameStart(this, OnGameStartPacket, IsLeague);
    }

    void OnGameStartPacket(ResponsePacket_GameStart reply)
    {
        gameID = reply.game_id;
        PlayerDataManager.SetTalentShowOpen(reply.open_talent_show);
        if (PlayerDataManager.Level >= OptionDataManager.TalentShowStartLevel) IsOpenTalentShow = reply.open_talent_show;
    }
}
