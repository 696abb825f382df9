namespace Velmorra.Data;

/// <summary>
/// A step of the block collection, as the game shows it. Made from a <see cref="SpecCollection"/>: the table collect_reward is empty.
/// </summary>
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
