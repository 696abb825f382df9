namespace Velmorra.Data;

/// <summary>A reward that a random draw can bring, and its weight.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecGachaReward
{
    public int id;
    public int group_id;
    public int reward_group_id;
    public float probability;

    /// <summary>The range of coins that the draw pays, such as "10-20"; "0" if it pays the reward group instead.</summary>
    public string? reward_desc;
}
