namespace Velmorra.Data;

/// <summary>The weekdays (Monday 1 to Sunday 7) of a block collection.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecCollectionEvent
{
    public int id;
    public int collection_group_id;
    public int priority;
    public int start_weekday;
    public int end_weekday;
}
