using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// The names under which a device stores what a server has told it. Staging servers have their own names, so trying one leaves the live
/// game untouched. The names don't contain the server's address, which changes with each start if the game starts the server itself.
/// </summary>
public static class PerServer
{
    const string Staging = "Staging";

    /// <summary>The name under which to store something that the present server has told.</summary>
    public static string Key(string name) => PlayerNeeds.Server.IsStaging ? StagingKey(name) : name;

    /// <summary>
    /// The name under which to read what a server has told. On a staging server it is the live server's name, until the staging
    /// server has told something of its own.
    /// </summary>
    public static string Known(string name) => Preferences.Has(Key(name)) ? Key(name) : name;

    public static string StagingKey(string name) => Staging + name;
}
