using Velmorra.Engine.Storage;

namespace Module_3Match;

/// <summary>The board of a stored level. Its cells run up each column, from the left one to the right one.</summary>
public sealed class MapJsonData
{
    public int width;
    public int height;
    public string? slots;
    public string? blocks;
    public string? globalGenerates;
    public string? generates;

    public string ToJson() => Json.Write(this);
    public static MapJsonData? FromJson(string json) => Json.Read<MapJsonData>(json);
}
