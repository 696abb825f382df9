/*
 * Lays out what a SpecShop row sells as a column: a first row with the coin figure and the
 * discount tag, then a row of panels for the other goods. The constructor builds the fixed parts
 * once, and Show refills them for each product, so one instance serves repeated openings of a
 * popup. Parts with nothing to tell are switched off rather than removed.
 */
using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>
/// The contents of an offer: the coins in large figures, the other goods below them, and a tag that tells how many percent more the player
/// gets than usual.
/// </summary>
sealed class OfferGoods : Rect
{
    const float Largest = 122, Gap = 8, BesideCoins = -238;

    readonly Label txtCoin = new(Look.BigCount with { Size = 78 }) { FitsText = true };
    readonly Rect coins = new() { Anchors = Anchors.Fill, Components = { new HorizontalLayout { Spacing = 12, Along = 0.5f } } };
    readonly Rect first;
    readonly Rect rewardItems = new(0, Largest) { Components = { new HorizontalLayout { Spacing = Gap, Along = 0.5f } } };
    readonly Label txtTag = new(Look.Count with { Size = 24, Wrap = true }) { Anchors = Anchors.Fill, Margins = new(10, 8, 10, 12) };
    readonly Panel pnTag = new(Look.RedBadge, 106, 106) { Y = 8, CatchesTouches = false };

    public OfferGoods()
    {
        Anchors = Anchors.Fill;
        pnTag.Children.Add(txtTag);
        Components.Add(new VerticalLayout { Spacing = 10, Along = 0.5f, Stretches = true });
        coins.Children.Add([new Image("Icon_Coin", 88, 88), txtCoin]);
        Children.Add(first = new(0, 92) { Children = { coins, pnTag } });
        Children.Add(rewardItems);
    }

    public void Show(SpecShop product)
    {
        pnTag.Active = product.sale > 0;
        txtTag.Text = product.sale.ToString(CultureInfo.InvariantCulture) + Texts.Get("Popup_Shop_Sale_Tag");
        var rewards = SpecDataManager.Instance.GetRewardDataList(product.reward_group_id);
        // A reward group without coins gives 0, which hides the coin figure below.
        int amount = rewards.Find(static reward => reward.IsCoin)?.reward_count ?? 0;
        GameUtils.GetThousandCommaText(txtCoin, amount);
        coins.Active = amount > 0;
        first.Active = coins.Active || pnTag.Active;
        // The tag sits left of the coins, or in the middle of the row when it stands there alone.
        pnTag.X = coins.Active ? BesideCoins : 0;
        // Loops over a copy, so destroying a panel can't disturb the list being walked.
        foreach (var old in rewardItems.Children.ToArray()) old.Destroy();
        var others = rewards.FindAll(static reward => !reward.IsCoin);
        // Makes n squares and the n - 1 gaps between them fill the width, up to Largest. With a
        // width of 600, five goods get 608 / 5 - 8 = 113.6 each, and four would get 144 but stop
        // at 122. Max avoids a division by zero when there are only coins.
        float side = Math.Min(Largest, (Width + Gap) / Math.Max(1, others.Count) - Gap);
        foreach (var reward in others)
        {
            var item = new ShopRewardItem(side - 14);
            item.SetRewardData(reward);
            rewardItems.Children.Add(new Panel(Look.Groove, side, side) { CatchesTouches = false, Children = { item } });
        }
    }
}
