namespace Velmorra.Data;

/// <summary>A photo of an episode's album.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecCollectAlbum
{
    public int id;
    public int album;
    public int max_piece_count;
    public string? title_name;
    public int reward_group_id;
    public string? probability;
}
