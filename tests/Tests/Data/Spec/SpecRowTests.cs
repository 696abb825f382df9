/*
 * Checks how single rows turn from JSON into objects and back, which input is refused and which is
 * read leniently, and how prices and boosters are worked out from a row's raw fields.
 */
using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Data.Spec;

public class SpecRowTests : SpecTest
{
    /// <summary>
    /// The id inside the unknown nested object must not be taken for the row's own. A number in
    /// quotation marks is read, missing fields are written as 0, and of two equal keys the later
    /// one wins.
    /// </summary>
    [Theory]
    [InlineData("""{"reward_count":3,"extra":{"id":9},"id":"7"}""", """{"id":7,"group_id":0,"item_id":0,"reward_count":3,"grade":0,"isPass":0}""")]
    [InlineData("""{"id":1,"id":2}""", """{"id":2,"group_id":0,"item_id":0,"reward_count":0,"grade":0,"isPass":0}""")]
    public void ARowReadsKeysInAnyOrderAndIsWrittenInItsOwn(string given, string expected) =>
        Assert.Equal(expected, Json.Write(Json.Read<SpecReward>(given)));

    /// <summary>
    /// Missing numbers become 0, but a null or empty one is an error whose message begins with the
    /// key, so the faulty column can be found.
    /// </summary>
    [Theory]
    [InlineData(typeof(SpecReward), """{"id":null}""", "id is not int value")]
    [InlineData(typeof(SpecReward), """{"grade":""}""", "grade is not int value")]
    [InlineData(typeof(SpecShop), """{"price":null}""", "price is not float value")]
    [InlineData(typeof(SpecLeague), """{"start_datetime":"soon"}""", "start_datetime is not date value")]
    public void AnUnreadableNumberOrDateNamesItsKey(Type row, string json, string message) =>
        Assert.StartsWith(message, Assert.Throws<JsonException>(() => JsonSerializer.Deserialize(json, row, Json.Options)).Message);

    [Fact]
    public void TextsProductsAndDatesReadAsStated()
    {
        // A number in a text field is dropped to null and doesn't fail the row.
        Assert.Null(Json.Read<SpecOptionData>("""{"option_value":5}""")!.option_value);
        Assert.Equal(12f, Json.Read<SpecShop>("""{"price":12}""")!.price);
        // A product may be given by name or by number. An unknown name gives 0.
        Assert.Equal(
            [ShopCoin.Life_Max, ShopCoin.Life_Max, 0],
            Json.Read<SpecShopCoin[]>("""[{"id":"Life_Max"},{"id":1},{"id":"Nothing"}]""")!.Select(row => row.id));
        Assert.Contains("\"end_datetime\":\"2025-02-03T00:00:00\"", Json.Write(Json.Read<SpecLeague>("""{"end_datetime":"2025-02-03T00:00:00"}""")));
    }

    /// <summary>
    /// Only the digit next to the bar counts, so "10|2" reads as item 0, twice.
    /// </summary>
    [Theory]
    [InlineData("4|1,6|2", "4x1 6x2")]
    [InlineData("10|2", "0x2")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void ContinueBoostersArePairsOfDigits(string? list, string expected) =>
        Assert.Equal(expected,
            string.Join(' ', new SpecContinueInfo { pre_booster_list = list }.PreBoosters.Select(pair => $"{(int)pair.itemType}x{pair.count}")));

    sealed class ShopTest : ISpecTests
    {
        public int CoinSurcharge => 90;
        public bool WithholdsContinueBoosters => true;
    }

    [Fact]
    public void AShopTestRaisesPricesAndWithholdsBoosters()
    {
        // Price and PreBoosters ask SpecNeeds.Tests when they are read: 900 and the surcharge of
        // 90 give 990, and "4|1" gives no pair.
        SpecNeeds.Tests = new ShopTest();
        var row = new SpecContinueInfo { price = 900, pre_booster_list = "4|1" };

        Assert.Equal((990, 990), (row.Price, new SpecShopCoin { price = 900 }.Price));
        Assert.Empty(row.PreBoosters);
    }
}
