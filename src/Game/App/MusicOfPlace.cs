using System.Globalization;
using Velmorra.Data;

namespace Velmorra.App;

/// <summary>
/// Chooses the music. Each room of the house has its own theme, and so has the lobby while the player is in a league. Levels alternate
/// between several pieces, and hard levels have a piece of their own.
/// </summary>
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

    /// <summary>The id of a piece in a series, whose place counts from 0. The first piece has no number, the second ends in _2.</summary>
    static string Numbered(string id, int place) => place < 1 ? id : string.Create(CultureInfo.InvariantCulture, $"{id}_{place + 1}");
}
