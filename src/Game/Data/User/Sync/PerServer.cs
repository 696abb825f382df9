using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// What a device learns on a staging server stands under names of its own: the live game of whoever tries it is left alone. The address
/// tells nothing, since the game's own server has another one at each start.
/// </summary>
public static class PerServer
{
    const string Staging = "Staging";

    /// <summary>Where something is kept.</summary>
    public static string Key(string name) => PlayerNeeds.Server.IsStaging ? StagingKey(name) : name;

    /// <summary>Where it is read: what the live server has told holds for a staging one too, until that has told something else.</summary>
    public static string Known(string name) => Preferences.Has(Key(name)) ? Key(name) : name;

    public static string StagingKey(string name) => Staging + name;
}
