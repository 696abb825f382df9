namespace Velmorra.Data;

/// <summary>A goal of a collection event.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecCollection
{
    public int id;
    public int group_id;
    public int goal_value;

    /// <summary>The block kind to collect.</summary>
    public string? mission_item;
    public int reward_group_id;
}
