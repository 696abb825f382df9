using System.Globalization;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>
/// Offers more moves when all moves are used up. Going on is free the first time ever. Later the player pays with coins or watches a video.
/// </summary>
public sealed partial class PopupGameContinue : Popup
{
    public const string USE_REWARD_CONTINUE_THIS_LEVEL = "USE_REWARD_CONTINUE_THIS_LEVEL", CONTINUE_REWARD_AD_BLOCK_TIMER = "CONTINUE_REWARD_AD_BLOCK_TIMER";
    const string SPEC_OPTION_REWARD_AD_CONTINUE_MOVE_COUNT = "SO_REWARD_AD_CONTINUE_MOVE_COUNT",
        SPEC_OPTION_REWARD_AD_CONTINUE_ACTIVATE = "SO_REWARD_AD_CONTINUE_ACTIVATE",
        SPEC_OPTION_REWARD_AD_CONTINUE_BLOCK_DURATION = "SO_REWARD_AD_CONTINUE_BLOCK_DURATION";

    /// <summary>True if the pass was bought from here. Then going on is free.</summary>
    public bool isSeapassBuy;

    /// <summary>Makes the disc with the moves, like the one above the board.</summary>
    PopupGameContinue() => moves = new("Disc_Moves", 128, 128)
    {
        CatchesTouches = false,
        Children = { textMoveCount, new Label(Look.Small with { Size = 20, Fill = Color.Hex(0x8a4312) }) { Term = "Level_Moves", Y = -34 } },
    };

    protected override bool IsCostly => true;

    static CorvaltonIngameManager Level => CorvaltonIngameManager.Current!;

    /// <summary>Allows a video again. Called before each new attempt.</summary>
    public static void ClearSavedPrefs()
    {
        Preferences.Delete(USE_REWARD_CONTINUE_THIS_LEVEL);
        Preferences.FlushInBackground();
    }

    /// <summary>
    /// What it costs to go on this time, and what the player gets. The price rises with each paid continue, up to the last row of the
    /// table.
    /// </summary>
    public static SpecContinueInfo GetContinueInfo()
    {
        var rows = SpecDataManager.Instance.specData.continue_info;
        int paid = CorvaltonIngameManager.Current?.continueCnt ?? 0;
        return rows is not { Count: > 0 } ? new() { extra_move = 5, price = OptionDataManager.ContinueCoinPrice } : rows[Math.Min(paid, rows.Count - 1)];
    }

    public void OnClickContinue()
    {
        if (!IsOnTop) return;
        var row = GetContinueInfo();
        if (!isSeapassBuy && !Pay(row)) return;
        GoOn(row.extra_move);
    }

    /// <summary>Pays for going on. False if the player hasn't enough coins. The first time ever is free, but brings no boosters.</summary>
    bool Pay(SpecContinueInfo row)
    {
        if (PlayerDataManager.GetContinueData() == 0)
        {
            PlayerDataManager.SaveContinueData();
            AppEventManager.SendAppEventCoinConsumed(0, ConsumeBy.Continue, "Continue", "0");
            return true;
        }
        if (PlayerDataManager.Coin < row.Price)
        {
            LevelNeeds.Shop.OfferCoins(row.Price - PlayerDataManager.Coin);
            return false;
        }
        BlockVideos();
        GiveBoosters(row);
        PlayerDataManager.ConsumeCoin(row.Price, ConsumeBy.Continue, "Continue", (Level.continueCnt + 1).ToString(CultureInfo.InvariantCulture));
        Level.continueCnt++;
        return true;
    }

    /// <summary>
    /// Stops offering videos for a while after the player has paid to go on. The pause ends at midnight at the latest, except on the last
    /// day of a month.
    /// </summary>
    static void BlockVideos()
    {
        int minutes = OptionDataManager.GetOptionFromSpec_Int(SPEC_OPTION_REWARD_AD_CONTINUE_BLOCK_DURATION, 1440);
        var now = PlayerNeeds.Clock.GetLocalNow().DateTime;
        var end = now.AddMinutes(minutes);
        if (end.Day > now.Day) end = end.Date;
        // Some countries put their clocks forward at midnight, which then doesn't exist.
        LocalUserDataManager.SetTimer(CONTINUE_REWARD_AD_BLOCK_TIMER, PlayerNeeds.OnDevice(end).UtcDateTime);
    }

    /// <summary>Gives the boosters that come with going on. They fall onto the board as soon as the level continues.</summary>
    static void GiveBoosters(SpecContinueInfo row)
    {
        if (row.PreBoosters.Length == 0) return;
        InGameManager.InitPreboosters([.. row.PreBoosters.Select(gift => GameStartPanel.PreBoosterFor(gift.itemType, gift.count))]);
        Level.CreatePreBooster(withDelay: false);
    }

    public void OnClickContinueByAd()
    {
        if (!AdNetworkManager.Instance.CanViewRewardedAd(checkRewardedVideoReady: true))
            SimpleAlert.ShowAlert(Object, Texts.Get("Message_NoInternet_Default"), 120);
        else AdNetworkManager.Instance.ShowRewardAVIAd(isWatched =>
        {
            if (!isWatched || !IsOnTop) return;
            Preferences.SetBool(USE_REWARD_CONTINUE_THIS_LEVEL, true);
            AppEventManager.SendAppEventCoinEarned(0, EarnedBy.Continue, "Continue", "rv");
            AppEventManager.SendAppEventCoinConsumed(0, ConsumeBy.Continue, "Continue", "rv");
            AppEventManager.SendAppEventADStart(1);
            GoOn(rewardAdMoveCount);
        });
    }

    void GoOn(int moves)
    {
        ResumeLevel(moves);
        ClosePopupGameStart();
    }

    static void ResumeLevel(int moves)
    {
        Audio.PlayMusic("BGM_GAME");
        Level.GoOn(Math.Max(0, moves));
    }
}
