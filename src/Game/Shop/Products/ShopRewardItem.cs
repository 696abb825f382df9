using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>One thing that a product holds, and how much of it.</summary>
public sealed class ShopRewardItem : Rect
{
    readonly Image imageRewardItem;
    readonly Label txtRewardValue;

    public ShopRewardItem(float side) : base(side, side)
    {
        Children.Add(imageRewardItem = new() { Size = new(side * 0.78f), KeepsAspect = true, Y = side * 0.06f });
        Children.Add(txtRewardValue = new(Look.Count with { Size = side * 0.32f }) { X = side * 0.08f, Y = -side * 0.32f, Width = side, Height = side * 0.4f });
    }

    /// <summary>Off leaves out the number of what there is only one of.</summary>
    public bool ShowsOne { get; init; } = true;

    /// <summary>Several things come in a box.</summary>
    public void SetRewards(List<SpecReward> rewards)
    {
        if (rewards is [var only]) SetRewardData(only);
        else
        {
            imageRewardItem.Show(MNRes.GetRewardBoxSprite(rewards.FirstOrDefault()?.grade ?? 1));
            txtRewardValue.Text = "";
        }
    }

    public void SetRewardData(SpecReward reward)
    {
        var type = (ItemType)reward.item_id;
        imageRewardItem.Show(MNRes.GetRewardSprite(type));
        txtRewardValue.Text = reward.reward_count == 1 && !ShowsOne ? "" : RewardItem.AmountText(type, reward.reward_count);
    }
}
