namespace Velmorra.Data;

/// <summary>Weekdays on which a timed offer is sold.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecShopPeriod
{
    public int id;
    public int shop_id;
    public int start_weekday;
    public int end_weekday;
}
