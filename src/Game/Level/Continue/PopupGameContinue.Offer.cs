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

/// <summary>What the offer shows.</summary>
public sealed partial class PopupGameContinue
{
    /// <summary>Below the goals, which stay bright: the player shall see how little was missing.</summary>
    const float Lowered = -170;

    const float SlotStep = 88;

    readonly Rect continueRewards = new(540, 190) { Name = "Rewards", Y = 78 };
    readonly Label textMoveCount = new(Look.Logo with { Size = 128, StrokeWidth = 18 }) { Width = 330, Height = 170 };
    readonly Label caption = new(Look.Headline with { Size = 30 }) { Term = "Popup_GameContinue_Moves", Y = -82 };
    readonly (Rect mainNode, Image boosterIcon, Label textCount)[] rewardBoosters = [.. Enumerable.Range(0, 3).Select(static _ => MakeSlot())];
    readonly Rect coins = CoinPanel.Build(null);
    readonly LossWarning losses = new() { Y = 72, Active = false };
    readonly Label localization = new(Look.Body) { Y = -84, Width = 540, Height = 84 };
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
        PopupManager.OnPopupTransitionEvent -= OnTransition;
        PopupManager.OnPopupTransitionEvent += OnTransition;
        Audio.Play("level_continue");
    }

    /// <param name="outGameCollect">Pieces picked up in this attempt.</param>
    public void InitPopup(int outGameCollect)
    {
        LevelNeeds.Shop.ShowOffers(this, grantsMoves: true);
        rewardAdMoveCount = OptionDataManager.GetOptionFromSpec_Int(SPEC_OPTION_REWARD_AD_CONTINUE_MOVE_COUNT, 3);
        collectCnt = outGameCollect;
        InitUi();
        if (isSeapassBuy) OnClickContinue();
    }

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

    /// <summary>The moves are the largest thing; boosters stand beside them.</summary>
    void ShowRewards(SpecContinueInfo row, bool isFree)
    {
        var gifts = isFree ? [] : row.PreBoosters;
        textMoveCount.Text = string.Create(CultureInfo.InvariantCulture, $"+{row.extra_move}");
        // All of them together stand in the middle.
        float left = (rewardBoosters.Length - gifts.Length) * SlotStep / 2;
        textMoveCount.X = caption.X = gifts.Length > 0 ? left - 155 : 0;
        textMoveCount.PopIn(0.3f, 0.45f).After(0.15f).Unscaled();
        for (int i = 0; i < rewardBoosters.Length; i++)
        {
            var (mainNode, boosterIcon, textCount) = rewardBoosters[i];
            mainNode.Active = i < gifts.Length;
            if (!mainNode.Active) continue;
            mainNode.X = left + 37 + i * SlotStep;
            boosterIcon.Show(MNRes.GetRewardSprite(gifts[i].itemType));
            textCount.Text = gifts[i].count > 1 ? string.Create(CultureInfo.InvariantCulture, $"x{gifts[i].count}") : "";
            mainNode.PopIn(0, 0.35f).After(0.35f + 0.1f * i).Unscaled();
        }
    }

    static (Rect, Image, Label) MakeSlot()
    {
        var icon = new Image("S1V", 78, 78) { KeepsAspect = true };
        var count = new Label(Look.Count) { X = 24, Y = -26 };
        return (new(84, 84) { Children = { icon, count } }, icon, count);
    }
}
