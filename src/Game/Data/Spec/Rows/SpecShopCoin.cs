namespace Velmorra.Data;

public enum ShopCoin
{
    Life_Max = 1,
    PreBooster_Rocket_3,
    PreBooster_Bomb_3,
    PreBooster_DiscoBall_3,
    InGameBooster_Hammer,
    InGameBooster_Dart,
    InGameBooster_Roller,
    InGameBooster_Shuffle,
}

/// <summary>What coins buy.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecShopCoin
{
    public ShopCoin id;
    public string? item_name;
    public string? item_bundle;
    public int reward_group_id;
    public int price;

    /// <summary>In coins, with the surcharge of a running shop test.</summary>
    public int Price => price + SpecNeeds.Tests.CoinSurcharge;
}
