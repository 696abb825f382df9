namespace Velmorra.Data;

/// <summary>A story episode.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecEpisodeData
{
    public int id;
    public int chapter;
    public int reward_group_id;
    public string? desc;
}
