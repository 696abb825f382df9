using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Chat.Feature;

/// <summary>
/// Remembers whether a player has been to the chat today, because the game tells this to the chat's server. Our own server doesn't use it.
/// Days begin at midnight UTC.
/// </summary>
static class DayFirst
{
    static DateTime Now => PlayerNeeds.Clock.GetUtcNow().UtcDateTime;

    public static void Remember(long uid) => Preferences.SetString(KeyOf(uid), Now.ToString(CultureInfo.InvariantCulture));

    /// <summary>Whether the player's last visit was today. A stored time that can't be read counts as today.</summary>
    public static bool IsToday(long uid) =>
        Preferences.GetString(KeyOf(uid)) is var last && !string.IsNullOrWhiteSpace(last)
        && (!DateTime.TryParse(last, CultureInfo.InvariantCulture, out var time) || time.Date == Now.Date);

    static string KeyOf(long uid) => $"LastConnectedChatGuild_{uid}";
}
