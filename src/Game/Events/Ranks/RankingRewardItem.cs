using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Shop;

namespace Velmorra.Events;

/// <summary>What a rank pays. A tap on a box tells what is in it.</summary>
public sealed class RankingRewardItem : Button
{
    readonly ShopRewardItem gift;

    public RankingRewardItem(float side) : base(null, side, side) => Children.Add(gift = new(side) { ShowsOne = false });

    public IReadOnlyList<SpecReward> rewards { get; private set; } = [];

    public void Initialize(List<SpecReward> rewards)
    {
        this.rewards = rewards;
        Active = rewards.Count > 0;
        CatchesTouches = rewards.Count > 1;
        if (Active) gift.SetRewards(rewards);
    }

    protected override void OnClick() => GetUp<EventRankPopup>()?.ShowSpeechBubble(this);
}
