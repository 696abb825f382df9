namespace Velmorra.Data;

/// <summary>The weekdays of a reward collection.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecCollectInfo
{
    public int id;
    public int start_weekday;
    public int end_weekday;
    public int collect_reward_id;
    public string? desc;
}
