using Module_3Match;

namespace Velmorra.Data;

/// <summary>The design data: every table that drives the game, and the questions that the game asks of them.</summary>
public sealed partial class SpecDataManager : Framework.SceneSingleton<SpecDataManager>
{
    public const int SpendingTiers = 6;

    public ResGetSpecAllData specData = new();

    readonly Dictionary<string, PacketDataSpecDataVersion> dictVersion = [];
    readonly Dictionary<string, SpecOptionData> dictOption = [];
    readonly Dictionary<int, SpecLocalizingData> dicDialogLocalization = [];
    readonly Dictionary<int, SpecLocalizingData> dicDialogLocalization_ja_de = [];

    LeagueRounds leagueRounds = new(new Dictionary<int, int>(), 0);

    GameJsonData? cachedMapData;

    /// <summary>1 for a table whose version isn't known.</summary>
    public int GetSpecVersion(string versionName) => dictVersion.GetValueOrDefault(versionName)?.version ?? 1;

    public int mapDataVersion => GetSpecVersion("map_data");
}
