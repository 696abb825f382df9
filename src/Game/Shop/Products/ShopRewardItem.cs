using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>One thing that a product holds, and how much of it.</summary>
public sealed class ShopRewardItem : Rect
{
    readonly Image imageRewardItem = new() { KeepsAspect = true };
    readonly Label txtRewardValue = new(Look.Count);

    public ShopRewardItem(float side)
    {
        Children.Add(imageRewardItem);
        Children.Add(txtRewardValue);
        SetSide(side);
    }

    /// <summary>Whether an amount of 1 is written on the picture too.</summary>
    public bool ShowsOne { get; init; } = true;

    /// <summary>Whether the amount is shown. Off when something covers the picture.</summary>
    public bool ShowsAmount { set => txtRewardValue.Active = value; }

    public void SetSide(float side)
    {
        if (Width == side) return;
        Size = new(side);
        Amount.Place(imageRewardItem, txtRewardValue, side);
    }

    /// <summary>Shows a single reward as it is, and several ones as a box.</summary>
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
