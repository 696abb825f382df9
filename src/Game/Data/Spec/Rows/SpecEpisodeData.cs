namespace Velmorra.Data;

/// <summary>An episode of the story: its chapter, and the reward for finishing its room.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecEpisodeData
{
    public int id;
    public int chapter;
    public int reward_group_id;
    public string? desc;
}
