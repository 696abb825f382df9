namespace Velmorra.Engine.Storage;

/// <summary>Where the program keeps what it writes, and where it finds what it was shipped with.</summary>
public static class AppFolders
{
    static string? chosen;
    static string? writable;
    static string? assets;

    static AppFolders() => GameLoop.OnReset(Reset);

    /// <summary>The files beside the program, whatever the options of the start say.</summary>
    public static string Shipped { get; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The player's own folder; two windows with different ones are two players.</summary>
    public static string Writable => writable ??= Directory.CreateDirectory(chosen ?? DefaultWritable).FullName;

    /// <summary>The read-only files beside the program.</summary>
    public static string Assets => assets ?? Shipped;

    static string DefaultWritable => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Velmorra");

    /// <summary>Applies the start options; what is null keeps its default.</summary>
    public static void Use(string? writableFolder = null, string? assetsFolder = null)
    {
        Reset();
        if (writableFolder != null) chosen = Path.GetFullPath(writableFolder);
        if (assetsFolder != null) assets = Path.GetFullPath(assetsFolder);
    }

    public static void Reset() => chosen = writable = assets = null;
}
