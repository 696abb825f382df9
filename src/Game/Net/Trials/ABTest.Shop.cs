using Velmorra.Data;

namespace Velmorra.Net;

public static partial class ABTest
{
    /// <summary>
    /// Group A sees higher prices and fewer offers. Check <see cref="IsABTestRunning"/> before you call the other methods, since most of
    /// them don't check it.
    /// </summary>
    public static class ShopTest
    {
        static bool IsGenerous => UserType != Type.A;

        public static bool IsABTestRunning() => ABTest.IsABTestRunning("SHOP_TEST");

        public static int GetCoinAdditionalPrice() => IsGenerous ? 0 : OptionDataManager.GetOptionFromSpec_Int("SHOP_TEST_SHOPCOIN_MORECOIN", 90);
        public static int ShopCoinShowCount() => IsGenerous ? 2 : 1;
        public static bool NeedToShowFailInfo() => IsGenerous;
        public static bool GiveMoreContinueBenefit() => IsGenerous;
        public static bool IsActivatedContinueByAd() => IsGenerous;
        public static bool IsActivatedWelcomeBundle() => IsGenerous;
        public static bool IsActivatedDontGiveUpBundle() => IsGenerous;
        public static bool IsActivatedHardLevelBundle() => IsGenerous;
        public static bool IsActivatedWeekendBundle() => IsGenerous;

        // Nothing in the game calls these yet.
        public static bool IsActivatedPurchaseUserShopSorting() => IsGenerous;
        public static bool IsActivatedBreakthroughBundle() => IsGenerous;
        public static int GetShopTagIndex() => IsABTestRunning() && !IsGenerous
            ? OptionDataManager.GetOptionFromSpec_Int("ABTEST_SHOP_TEST_SHOP_TAG_ID_A", 1)
            : OptionDataManager.GetOptionFromSpec_Int("ABTEST_SHOP_TEST_SHOP_TAG_ID_B", 2);
    }
}
