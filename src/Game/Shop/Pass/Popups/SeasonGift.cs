using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>
/// A gift on the pass's track. Shows a button to take the gift, a tick if it is taken, or a lock if the player needs the pass. A tap on a
/// box only tells what is in it; the button takes the box. Any other gift can be taken with a tap anywhere.
/// </summary>
public sealed class SeasonGift : Button
{
    public const float Breadth = 222, Tallness = 122;

    /// <summary>How much wider the frame of a gift for owners of the pass is. The button is narrower by that much.</summary>
    const float Rim = 12;

    const float Aside = 54, ButtonBreadth = 104, ButtonAside = 50, RewardSeconds = 0.2f, RewardBreadth = 104, GiftSide = 100, DoubleTap = 0.4f;

    readonly SeasonPassSlot row;
    readonly bool isNomal;
    readonly Image glow = new("Fx_Glow", 170, 170) { Color = Color.Hex(0xffe25a) };
    readonly Image imgIcon = new() { KeepsAspect = true };
    readonly Label txtCnt = new(Look.Count);
    readonly Image imgCheck = new("Goal_Done", 70, 70);
    readonly Button btnReward = new(Look.Green, ButtonBreadth, 62) { Label = { Term = "VIPPass_Take" } };
    readonly PassLock? pnLock;
    readonly Rect trReward = new() { Y = 14 };
    PassGift state;
    Engine.Routine? popping;
    SpecSeasonPassRewardConvert gift = new();

    public SeasonGift(SeasonPassSlot row, bool isNomal) : base(isNomal ? PassLook.FreeGift : PassLook.VipGift, Breadth, Tallness)
    {
        (this.row, this.isNomal) = (row, isNomal);
        float outwards = isNomal ? -Aside : Aside;
        imgCheck.X = outwards;
        btnReward.X = isNomal ? -ButtonAside : ButtonAside - Rim / 2;
        if (!isNomal) btnReward.Width = ButtonBreadth - Rim;
        btnReward.Clicked = Claim;
        Clicked = Tap;
        Amount.Place(imgIcon, txtCnt, GiftSide);
        Children.Add(glow);
        Children.Add(imgIcon);
        Children.Add(txtCnt);
        Children.Add(btnReward);
        Children.Add(imgCheck);
        if (!isNomal) Children.Add(pnLock = new() { X = outwards });
        Children.Add(trReward);
    }

    bool IsBox => gift.reward_item == (int)ItemType.RewardBox;

    public void Show(int level)
    {
        var step = SeasonPassKeys.Steps[level];
        gift = SpecDataManager.Instance.GetSeasonDataList(isNomal ? step.reward_group_id : step.pass_reward_group_id);
        txtCnt.Active = !IsBox;
        btnReward.CatchesTouches = IsBox;
        if (gift.specReward is [var first, ..])
        {
            imgIcon.Show(IsBox ? MNRes.GetRewardBoxSprite(first.grade) : MNRes.GetRewardSprite((ItemType)first.item_id));
            txtCnt.Text = RewardItem.AmountText((ItemType)first.item_id, first.reward_count);
        }
        ShowState();
    }

    /// <summary>Shows that the gift can be taken from now on.</summary>
    public void Offer()
    {
        ShowState();
        if (btnReward.Active) btnReward.PopIn(0, 0.4f);
    }

    void ShowState()
    {
        // Right after the pass was bought, its locks are still closed: the track is about to show how they open.
        bool isLocked = !isNomal && (row.isSeasonPassBuy || !PlayerDataManager.IsSeasonPass);
        state = row.isSeasonPassBuy && !isNomal ? PassGift.Locked : SeasonPassTrack.StateOf(row.idx, isNomal);
        if (pnLock != null) pnLock.Active = isLocked;
        btnReward.Active = glow.Active = state == PassGift.Claimable;
        imgCheck.Active = state == PassGift.Claimed;
        bool isAlone = !isLocked && !btnReward.Active && !imgCheck.Active;
        imgIcon.X = glow.X = isAlone ? 0 : isNomal ? Aside : -Aside;
        txtCnt.X = imgIcon.X;
        imgIcon.Alpha = txtCnt.Alpha = state == PassGift.Claimed ? 0.5f : 1;
    }

    public void OpenLock()
    {
        if (pnLock?.Active == true) pnLock.Open();
    }

    void Tap()
    {
        if (state == PassGift.Claimable && !IsBox) Claim();
        else if (row.popup?.isTutorial != true && popping is not { IsDone: false }) Tell();
    }

    /// <summary>
    /// Shows a bubble that tells what is in the gift, or how to get it. If a player without the pass taps the first gift for its owners,
    /// the popup that sells the pass opens instead.
    /// </summary>
    void Tell()
    {
        if (pnLock?.Active == true) pnLock.Shake();
        bool isReached = state != PassGift.Ahead;
        if (!isNomal && isReached && row.idx == 0 && !PlayerDataManager.IsSeasonPass) row.popup?.OfferPass();
        else row.popup?.CheckBubblePos(this, IsBox ? gift.specReward : [], state switch
        {
            PassGift.Claimed => "VIPPass_Reward_Desc_3",
            _ when !isNomal && !PlayerDataManager.IsSeasonPass => "VIPPass_Reward_Desc_1",
            PassGift.Ahead => "VIPPass_Reward_Desc_2",
            _ => "",
        });
    }

    void Claim()
    {
        var rewards = SeasonPassTrack.Claim(row.idx, isNomal);
        ShowState();
        if (rewards.Count > 0) popping = row.Run(PopUp(rewards));
    }

    /// <summary>Shows the rewards just taken: they rise above the gift, one after the other.</summary>
    IEnumerator<Wait> PopUp(List<SpecReward> rewards)
    {
        imgCheck.PopIn(0, 0.35f);
        // The row is drawn last, so that its rewards rise in front of the other rows.
        row.Object.SiblingIndex = row.Object.Parent!.Children.Count - 1;
        // The rewards stand side by side over the gift, but within the edges of the list.
        float half = rewards.Count * RewardBreadth / 2, room = SeasonPassSlot.RowWidth / 2 - half;
        float left = rewards.Count == 1 ? imgIcon.X - half : Math.Clamp(X, -room, room) - X - half;
        for (int i = 0; i < rewards.Count; i++)
        {
            Audio.Play("boost_mini_icon_collect");
            var icon = ObjectGenerator.Instance.GenerateObject<RewardSeason>(RewardSeason.Template, trReward)!;
            icon.Object.X = left + (i + 0.5f) * RewardBreadth;
            icon.Init((ItemType)rewards[i].item_id, rewards[i].reward_count);
            yield return Wait.Seconds(RewardSeconds);
        }
        // Ignores taps for a moment. Otherwise the second tap of a double tap would open the gift's bubble.
        yield return Wait.Seconds(DoubleTap);
    }

    /// <summary>Removes rewards that still rise, because the row is about to show another level.</summary>
    public void TakeRewardsAway()
    {
        popping?.Stop();
        foreach (var icon in trReward.Children.ToArray()) ObjectGenerator.Instance.UnActiveObject(icon);
    }
}
