namespace Velmorra.Data;

/// <summary>The reward of a rank.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecRankingEventReward
{
    public int id;

    /// <summary>A RankingEvent name.</summary>
    public string? event_type;
    public int ranking;
    public int reward_group_id;
}
