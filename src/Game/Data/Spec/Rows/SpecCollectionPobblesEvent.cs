namespace Velmorra.Data;

/// <summary>The weekdays of a cookie event; it may run over the end of the week.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecCollectionPobblesEvent
{
    public int id;
    public int collection_group_id;
    public int priority;

    /// <summary>Cookies for a Normal, Hard and SuperHard level: "[1,2,3]".</summary>
    public string? diffculty_reward_count;
    public int start_weekday;
    public int end_weekday;
}
