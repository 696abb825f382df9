using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.Server.Reports;
using Velmorra.Shop;
using Velmorra.Tests.Teams;
using Xunit;

namespace Velmorra.Tests.Shop;

/// <summary>What the server hears of purchases.</summary>
public sealed class PurchaseReportTests : TeamGame
{
    /// <summary>
    /// The report of a purchase says whether the player saw all products, as in the lobby's shop (1), or only a few, as in a popup
    /// (0). A purchase that is finished only after a restart is reported in the same way.
    /// </summary>
    [Fact]
    public void APurchaseTellsWhetherTheWholeShopWasInView()
    {
        ComeHome();
        Play(UIManagerLobby.Instance.OnClickShop);
        Frames(60);
        Play(((Button)Scenes.Active.GetAll<StorePriceText>().Find(static price => price.Object.IsRunning)!.Object).Click);
        Take();
        Assert.Equal("lobby_shop 1", Sold(1));

        Play(static () => ShopStart.Store.Buy(InAppID.Coin_1, "elsewhere", static () => { }, static () => { }));
        Take();
        Assert.Equal("elsewhere 0", Sold(2));

        Dues.Keep(new Purchase { shop_id = (int)InAppID.Coin_1, place = "before", more = true });
        PlayerDataManager.SaveUserData(uploadServer: false);
        EndGame();
        ComeBack();
        Assert.Equal("before 1", Sold(3));
    }

    static void Take()
    {
        Frames(4);
        Play(Scenes.Persistent.GetAll<Button>().Find(static button => button.Label.Text == Texts.Get("Store_Get"))!.Click);
    }

    string Sold(int count)
    {
        PlayUntil(() => Sales.Count() == count);
        var last = Sales.Last();
        return $"{last.GetProperty("at")} {last.GetProperty("more")}";
    }

    IEnumerable<JsonElement> Sales => Server!.Get<ReportService>().Records
        .Where(static record => record.GetProperty("event_name").GetString() == "PURCHASE").Select(static record => record.GetProperty("event_params"));
}
