namespace Velmorra.Data;

/// <summary>The weekdays (Monday 1 to Sunday 7) on which an offer is sold, by the clock of the device.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecShopPeriod
{
    public int id;
    public int shop_id;
    public int start_weekday;
    public int end_weekday;
}
