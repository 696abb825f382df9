/*
 * Checks which products the shop offers on a given day and when a product counts as sold out.
 * Begin sets up the player, the tier and the day, after which ShopChoice is asked directly,
 * without any popup. Of gives the short or the full list and Rolling the offers that run only on
 * some days. Purchases are entered as counts or as kept purchases, so no store sheet is involved.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Shop;
using Xunit;

namespace Velmorra.Tests.Shop;

public sealed class ShopChoiceTests : OfferTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void EveryTierHasAShortAndAFullShop(int tier)
    {
        // A day without a running offer: the short shop has two packs, followed by two products
        // with a single reward.
        Begin(17, tier, day: 3);
        Bought(InAppID.WarmWelcomeBundle);
        Assert.Empty(ShopChoice.Rolling(tier));
        Assert.Equal([true, true, false, false], ShopChoice.Of(isFold: true, tier).Select(IsPack));

        // On this day an offer is running. It takes the place of one pack.
        Begin(17, tier, day: 6);
        // The short list is down to three, because the second pack gives way to the offer, which
        // comes from Rolling and not from this list. Together they are four again.
        var few = ShopChoice.Of(isFold: true, tier);
        var all = ShopChoice.Of(isFold: false, tier);

        Assert.Equal([InAppID.WeekendBundle], ShopChoice.Rolling(tier).Select(static product => product.InAppID));
        Assert.Equal([true, false, false], few.Select(IsPack));
        Assert.All(few, product => Assert.Contains(product, all));
        Assert.True(all.Count > few.Count);
        Assert.All(all, product =>
        {
            Assert.Equal((decimal)product.price, ShopStart.Store.FindPrice(product.InAppID)!.Value.Amount);
            // A text that equals its own key counts as missing.
            Assert.NotEqual(product.item_name, Texts.Get(product.item_name!));
            Assert.NotNull(Sprites.Get($"Shop_{product.InAppID}"));
            Assert.Contains(SpecDataManager.Instance.GetRewardDataList(product.reward_group_id), reward => reward.item_id == (int)ItemType.Coin);
        });
    }

    [Fact]
    public void WhatIsSoldOutMakesRoomForTheNext()
    {
        Begin(17, 0, day: 3);
        Bought(InAppID.WarmWelcomeBundle);
        var first = ShopChoice.Of(isFold: false, 0)[0];
        // The limit is set to 2 so that both sides of it are seen: after one purchase the product
        // is still listed, after the second it is gone.
        first.max_purchase_count = 2;
        LocalUserDataManager.IncreaseShopPurchaseCount(first.id);
        Assert.Contains(first, ShopChoice.Of(isFold: false, 0));

        LocalUserDataManager.IncreaseShopPurchaseCount(first.id);
        Assert.DoesNotContain(first, ShopChoice.Of(isFold: false, 0));
    }

    /// <summary>
    /// The product may be bought twice from Monday to Wednesday, and twice more from Friday to Sunday. At this hour it is still the
    /// day before in California, which must not matter.
    /// </summary>
    [Theory]
    [InlineData(1, 3, true)]
    [InlineData(1, 5, false)]
    [InlineData(1, 8, false)]
    [InlineData(5, 7, true)]
    [InlineData(7, 14, false)]
    public void ASaleThatComesBackBeginsAnew(int day, int later, bool isSoldOut)
    {
        Begin(17, 0, day, hour: 2);
        var product = ShopChoice.Of(isFold: false, 0)[0];
        product.max_purchase_count = 2;
        // Replaces the whole table of periods, so no other product has one during this test.
        // Weekdays count from 1 for Monday to 7 for Sunday.
        SpecDataManager.Instance.specData.shop_period = [new() { shop_id = product.id, start_weekday = 1, end_weekday = 3 },
            new() { shop_id = product.id, start_weekday = 5, end_weekday = 7 }];
        for (int i = 0; i < 2; i++) Buy(product);
        Assert.True(ShopChoice.IsSoldOut(product));

        // From day 1 to day 3 the same sale goes on, and the product stays sold out. Day 5 lies in
        // the second sale and day 8 in the first one of the next week, so both begin with a fresh
        // count.
        clock.Utc = clock.Utc.AddDays(later - day);
        Assert.Equal(isSoldOut, ShopChoice.IsSoldOut(product));

        // All purchases are still counted for the server, which knows by them how much a player spends.
        Buy(product);
        var bought = PlayerDataManager.GetShopGoodsData(product.id)!;
        // Within the same sale the third purchase makes the count 3. In a new sale it is 1, and
        // the two before it have moved to earlier_count, so the sum is 3 either way.
        Assert.Equal((isSoldOut ? 3 : 1, 3), (ShopChoice.Bought(product.id), bought.purchase_count + bought.earlier_count));
    }

    /// <summary>
    /// Keeps a purchase as if it had been left unfinished and then has the leftovers granted, which
    /// counts it without asking the store.
    /// </summary>
    static void Buy(SpecShop product)
    {
        Dues.Keep(new Purchase { shop_id = product.id });
        Purchase.GrantLeftovers();
    }

    static bool IsPack(SpecShop product) => SpecDataManager.Instance.GetRewardDataList(product.reward_group_id).Count > 1;
}
