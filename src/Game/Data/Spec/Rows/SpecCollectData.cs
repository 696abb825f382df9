namespace Velmorra.Data;

/// <summary>A step of a collection event.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecCollectData
{
    public int id;
    public int max_value;
    public int mission_item;

    /// <summary>An ItemType value; a reward box when the step pays several rewards.</summary>
    public int reward_item;

    /// <summary>How much of the item; for a reward box the group inside the box.</summary>
    public int reward_count;
}
