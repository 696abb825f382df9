namespace Velmorra.Data;

/// <summary>A photo-album reward.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecBtsReward
{
    public int id;
    public int bts_id;
    public int reward;
    public int count;
    public int game;
    public string? desc;
}
