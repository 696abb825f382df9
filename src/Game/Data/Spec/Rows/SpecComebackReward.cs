namespace Velmorra.Data;

/// <summary>A reward for returning after some days.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecComebackReward
{
    public int id;
    public int comback_daycount;
    public int reward_group_id;
}
