namespace Velmorra.Data;

/// <summary>The weekdays of a reward collection. No table holds such rows yet.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecCollectInfo
{
    public int id;
    public int start_weekday;
    public int end_weekday;
    public int collect_reward_id;
    public string? desc;
}
