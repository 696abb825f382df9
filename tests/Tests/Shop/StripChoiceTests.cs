using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Shop;
using Xunit;
using static Velmorra.Data.InAppID;

namespace Velmorra.Tests.Shop;

public sealed class StripChoiceTests : OfferTest
{
    /// <summary>Which offer the strip below a popup shows. Purchases are listed from the first to the last.</summary>
    [Theory]
    [InlineData(E_Popup.PopupGameStart, 16, 3, false, new InAppID[] { }, None)] // none of this popup's offers is on at the moment
    [InlineData(E_Popup.PopupGameStart, 16, 6, false, new InAppID[] { }, WeekendBundle)]
    [InlineData(E_Popup.PopupGameStart, 16, 6, true, new InAppID[] { }, HardLevelBundle)]
    [InlineData(E_Popup.PopupIngameContinue, 15, 6, true, new InAppID[] { }, None)] // nothing for somebody who has just begun
    [InlineData(E_Popup.PopupIngameContinue, 16, 6, true, new InAppID[] { }, WeekendBundle)]
    [InlineData(E_Popup.PopupIngameContinue, 15, 3, false, new[] { CoinPackage1, Coin_1, CoinPackage1 }, CoinPackage1)] // what was bought twice
    [InlineData(E_Popup.PopupIngameContinue, 15, 3, false, new[] { CoinPackage1, Coin_1 }, Coin_1)] // what was bought last
    [InlineData(E_Popup.PopupIngameContinue, 15, 3, false, new[] { CoinPackage1, Coin_1, CoinPackage5 }, None)] // but not what doesn't belong there
    [InlineData(E_Popup.PopupMoreLives, 15, 3, false, new InAppID[] { }, CoinPackage1)]
    [InlineData(E_Popup.PopupMoreLives, 16, 7, false, new InAppID[] { }, WeekendBundle)]
    public void TheStripKnowsWhatFits(E_Popup host, int level, int day, bool isHard, InAppID[] bought, InAppID offered)
    {
        Begin(level, 0, day);
        SpecDataManager.Instance.GetMapData()!.difficulty = isHard ? 1 : 0;
        foreach (var product in bought) Bought(product);

        Assert.Equal(offered, StripChoice.For(new Popup { type = host })?.InAppID ?? None);
    }
}
