using System.Globalization;
using Velmorra.Data;

namespace Velmorra.App;

/// <summary>Each room of the house has a theme of its own, levels follow each other with other pieces, and the hard ones have theirs.</summary>
public static class MusicOfPlace
{
    const int Rooms = 4, Levels = 5;

    public static string Find(string id) => PlayerDataManager.userData == null ? id : id switch
    {
        "BGM_LOBBY" => PlayerDataManager.IsLeagueEnter() ? "BGM_LEAGUE" : Numbered(id, (PlayerDataManager.CurrentEpisode - 1) % Rooms),
        "BGM_GAME" => SpecDataManager.Instance.GetMapData() is { difficulty: > 0 } ? "BGM_HARD"
            : Numbered(id, (PlayerDataManager.IsLeagueEnter() ? PlayerDataManager.LeagueLevel : PlayerDataManager.Level) % Levels),
        _ => id,
    };

    /// <summary>The first has no number.</summary>
    static string Numbered(string id, int place) => place < 1 ? id : string.Create(CultureInfo.InvariantCulture, $"{id}_{place + 1}");
}
