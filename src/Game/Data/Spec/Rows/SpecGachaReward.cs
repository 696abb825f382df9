namespace Velmorra.Data;

/// <summary>A weighted reward of a draw.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecGachaReward
{
    public int id;
    public int group_id;
    public int reward_group_id;
    public float probability;

    /// <summary>"0", or a range of coins such as "10-20".</summary>
    public string? reward_desc;
}
