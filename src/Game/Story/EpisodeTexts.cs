using System.Globalization;
using Velmorra.Data;

namespace Velmorra.Story;

/// <summary>The names of rooms and props, in the player's language.</summary>
static class EpisodeTexts
{
    public static string Name(int episode) => SpecDataManager.Instance.GetLocalizeString(Key($"EPISODE_NAME_{episode}"));

    /// <summary>The number and the name of a room, like the title of a chapter in a book.</summary>
    public static string Title(int episode) => Key($"{episode}. {Name(episode)}");

    public static string Prop(int episode, int prop) => SpecDataManager.Instance.GetLocalizeString(Key($"PROB_NAME_{episode}_{prop}"));

    static string Key(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
