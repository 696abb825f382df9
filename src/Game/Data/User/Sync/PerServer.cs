using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// The names under which a device stores what a server has told it. A staging server has names of its own, so the live game of somebody who
/// tries one is left alone. They don't use the server's address, since the server that the game itself starts has another one each time.
/// </summary>
public static class PerServer
{
    const string Staging = "Staging";

    /// <summary>The name under which to store something that the present server has told.</summary>
    public static string Key(string name) => PlayerNeeds.Server.IsStaging ? StagingKey(name) : name;

    /// <summary>
    /// The name under which to read what a server has told. On a staging server the live one's word holds until the staging
    /// server has told something else.
    /// </summary>
    public static string Known(string name) => Preferences.Has(Key(name)) ? Key(name) : name;

    public static string StagingKey(string name) => Staging + name;
}
