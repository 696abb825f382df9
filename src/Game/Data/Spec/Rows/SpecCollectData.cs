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

    /// <summary>For a reward box: the group inside it.</summary>
    public int reward_count;
}
