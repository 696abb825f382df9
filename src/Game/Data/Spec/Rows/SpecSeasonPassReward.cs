namespace Velmorra.Data;

/// <summary>A step of the monthly pass.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecSeasonPassReward
{
    public int id;

    /// <summary>How many keys the step takes.</summary>
    public int goal_value;
    public int reward_group_id;
    public int pass_reward_group_id;
    public int is_show;
}
