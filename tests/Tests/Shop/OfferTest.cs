using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Shop;
using Velmorra.Tests.Data.User;

namespace Velmorra.Tests.Shop;

/// <summary>The base of tests of offers: a player with the shipped tables, at a time of the test's choice.</summary>
public abstract class OfferTest : GameTest
{
    private protected readonly TestClock clock = new();

    protected OfferTest()
    {
        ShopStart.Fill();
        PlayerNeeds.Clock = clock;
        SpecNeeds.Calendar = clock;
        SpecDataManager.Instance.LoadLocalSpecData();
        PlayerDataManager.lobbyEnterCount = 2;
    }

    /// <param name="day">The day of the week, from 1 for Monday to 7 for Sunday.</param>
    protected void Begin(int level, int tier, int day, float hour = 12)
    {
        clock.Utc = new DateTime(2024, 3, 10, 0, 0, 0, DateTimeKind.Utc).AddDays(day).AddHours(hour);
        Preferences.SetString("UserData", Json.Write(new UserData { gid = level }));
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.user_pu_tier = tier;
    }

    private protected void Bought(InAppID product, int hoursAgo = 0)
    {
        if (product == InAppID.None) return;
        clock.Utc = clock.Utc.AddHours(-hoursAgo);
        LocalUserDataManager.IncreaseShopPurchaseCount((int)product);
        clock.Utc = clock.Utc.AddHours(hoursAgo);
    }
}
