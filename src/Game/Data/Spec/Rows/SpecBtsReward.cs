namespace Velmorra.Data;

/// <summary>
/// A reward of the photo album. Nothing reads these rows: the rewards that players get are in <see cref="SpecCollectAlbum"/>.
/// </summary>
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
