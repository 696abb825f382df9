using System.Globalization;
using Module_3Match;

namespace Velmorra.Data;

/// <summary>
/// Reads single levels, and the index of their difficulties. People draw levels as text in assets/levels, and the build turns
/// them into the records that ship. A newer record from the server takes the place of a shipped one.
/// </summary>
public static class MapDataLoader
{
    internal const string Folder = "map_data";
    internal const string IndexFile = "difficulties.bin";

    /// <summary>Null when neither the downloaded nor the shipped data has the level.</summary>
    public static GameJsonData? Load(int mapId) =>
        DefaultSpecDataLoader.Load<GameJsonData>(Path.Combine(Folder, FileOf(mapId)));

    public static Dictionary<int, int>? LoadDifficulties() =>
        DefaultSpecDataLoader.Load<Dictionary<int, int>>(Path.Combine(Folder, IndexFile));

    internal static string FileOf(int mapId) => mapId.ToString(CultureInfo.InvariantCulture) + ".bin";
}
