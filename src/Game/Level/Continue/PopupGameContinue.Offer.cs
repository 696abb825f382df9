/*
 * Fills the continue popup and decides which ways of going on it offers. InitPopup is the entry:
 * it reads the number of moves a video brings, then InitUi picks free, coins or video and
 * ShowRewards lays out the row of gifts. The price and gifts come from GetContinueInfo, which
 * OnClickContinue asks again on the click, so both follow the level's continueCnt. The title is
 * set by Build and the disc of moves by the constructor, so the popup has to come from the
 * Template.
 */
using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>The contents of the popup that offers to go on with the level.</summary>
public sealed partial class PopupGameContinue
{
    /// <summary>
    /// How far the popup is moved down: below the goals, which stay bright, so that the player sees how little was missing.
    /// </summary>
    const float Lowered = -170;

    /// <summary>What the player gets for going on, in one row: moves, and maybe boosters.</summary>
    readonly Panel continueRewards = new(Look.Groove, 580, 142)
    {
        Name = "Rewards", Y = 8, CatchesTouches = false, Components = { new HorizontalLayout { Spacing = 10, Along = 0.5f } },
    };
    readonly Label textMoveCount = new(Look.BigCount with { Size = 56 }) { Y = 8 };
    readonly Image moves;
    /// <summary>
    /// The slots are made once and then only switched on or off. With all three, the row needs 128
    /// + 3 × 132 + 3 × 10 = 554 of its 580 units.
    /// </summary>
    readonly (Rect mainNode, Image boosterIcon, Label textCount)[] rewardBoosters = [.. Enumerable.Range(0, 3).Select(static _ => MakeSlot())];
    readonly Rect coins = CoinPanel.Build(null);
    readonly LossWarning losses = new() { Y = 8, Active = false };
    readonly Label localization = new(Look.Headline with { Size = 28 }) { Y = -102, Width = 570, Height = 76 };
    readonly GirlBehind imgFailChar = new();
    readonly Button coinButton = new(Look.Green) { Name = "Pay", Icon = "Icon_Coin" }, freeButton = new(Look.Green) { Name = "Free" };
    readonly Button giveUpButton = new(Look.Red) { Name = "GiveUp", Label = { Term = "Popup_GameContinue_GiveUp_Button" } };
    readonly Button btnRewardAdContinue = new(Look.Blue) { Name = "Video", Icon = "Icon_Video" };
    Label title = null!;
    int collectCnt, rewardAdMoveCount, step;

    public override void OnPopupOpen()
    {
        closeReserve = false;
        Object.Y = Lowered;
        AppEventManager.OnPopupOpenCheck();
        // Removing the handler first keeps it registered once, even if the popup opens again;
        // removing one that isn't there does nothing.
        PopupManager.OnPopupTransitionEvent -= OnTransition;
        PopupManager.OnPopupTransitionEvent += OnTransition;
        Audio.Play("level_continue");
    }

    /// <param name="outGameCollect">How many pieces for the running collection were picked up in this attempt.</param>
    public void InitPopup(int outGameCollect)
    {
        LevelNeeds.Shop.ShowOffers(this, grantsMoves: true);
        // Must be read before InitUi, which prints it on the video button. OnClickContinueByAd
        // grants the same field, so the player gets the number that was shown.
        rewardAdMoveCount = OptionDataManager.GetOptionFromSpec_Int(SPEC_OPTION_REWARD_AD_CONTINUE_MOVE_COUNT, 3);
        collectCnt = outGameCollect;
        InitUi();
        // With the pass bought, OnClickContinue skips Pay, so the level resumes at once with the
        // row's moves and without its boosters.
        if (isSeapassBuy) OnClickContinue();
    }

    /// <summary>
    /// All conditions must hold. The timer is started by BlockVideos after a paid continue, and the
    /// saved flag is set once a video was watched, until ClearSavedPrefs deletes it. A running shop
    /// test can only forbid the video, not force it.
    /// </summary>
    static bool IsVideoAllowed => OptionDataManager.GetOptionFromSpec_Int(SPEC_OPTION_REWARD_AD_CONTINUE_ACTIVATE, 1) == 1
        && (!ABTest.ShopTest.IsABTestRunning() || ABTest.ShopTest.IsActivatedContinueByAd())
        && PlayerDataManager.IsAdWatchableInContinue
        && !LocalUserDataManager.IsTimerRunning(CONTINUE_REWARD_AD_BLOCK_TIMER)
        && !Preferences.GetBool(USE_REWARD_CONTINUE_THIS_LEVEL);

    void InitUi()
    {
        step = 0;
        title.Term = "Popup_GameContinue_Title";
        giveUpButton.Active = false;
        var row = GetContinueInfo();
        bool isFree = PlayerDataManager.GetContinueData() == 0;
        // A video grants moves only, so it isn't offered when the row also brings boosters, nor
        // when going on is free anyway.
        bool withVideo = !isFree && IsVideoAllowed && row.PreBoosters.Length == 0;
        losses.Active = false;
        continueRewards.Active = true;
        ShowRewards(row, isFree);
        btnRewardAdContinue.Active = withVideo;
        btnRewardAdContinue.Label.Text = string.Create(CultureInfo.InvariantCulture, $"+{rewardAdMoveCount}");
        freeButton.Label.Term = "Popup_VIPPass_Free";
        (freeButton.Active, coinButton.Active, coins.Active) = (isFree, !isFree, !isFree);
        GameUtils.GetThousandCommaText(coinButton.Label, row.Price);
        localization.Term = withVideo ? "Popup_GameContinue_RewardVideo_Desc" : "Popup_GameContinue_Desc";
        imgFailChar.Feel("Plead");
    }

    void ShowRewards(SpecContinueInfo row, bool isFree)
    {
        // Pay returns before GiveBoosters on the free continue, so no boosters may be promised
        // here. The empty list hides all slots below.
        var gifts = isFree ? [] : row.PreBoosters;
        textMoveCount.Text = string.Create(CultureInfo.InvariantCulture, $"+{row.extra_move}");
        moves.PopIn(0.3f, 0.45f).After(0.15f).Unscaled();
        for (int i = 0; i < rewardBoosters.Length; i++)
        {
            var (mainNode, boosterIcon, textCount) = rewardBoosters[i];
            mainNode.Active = i < gifts.Length;
            if (!mainNode.Active) continue;
            boosterIcon.Show(MNRes.GetRewardSprite(gifts[i].itemType));
            textCount.Text = gifts[i].count > 1 ? string.Create(CultureInfo.InvariantCulture, $"x{gifts[i].count}") : "";
            // The slots pop in one after the other, at 0.35, 0.45 and 0.55 seconds, after the disc
            // has started at 0.15.
            mainNode.PopIn(0, 0.35f).After(0.35f + 0.1f * i).Unscaled();
        }
    }

    static (Rect, Image, Label) MakeSlot()
    {
        var icon = new Image("S1V", 88, 88) { X = 20, KeepsAspect = true };
        var count = new Label(Look.Count) { X = 52, Y = -32 };
        return (new(132, 100) { Children = { new Label(Look.BigCount with { Size = 44 }, "+") { X = -46 }, icon, count } }, icon, count);
    }
}
