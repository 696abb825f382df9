namespace Velmorra.Data;

/// <summary>A reward that a random draw can bring, and its weight.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecGachaReward
{
    public int id;
    public int group_id;
    public int reward_group_id;
    public float probability;

    /// <summary>"0" if the draw brings the reward group, else the range of coins that it brings, such as "10-20".</summary>
    public string? reward_desc;
}
