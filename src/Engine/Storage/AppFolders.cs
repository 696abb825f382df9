namespace Velmorra.Engine.Storage;

/// <summary>The folder in which the program saves its files, and the folder of the files that came with it.</summary>
public static class AppFolders
{
    static string? chosen;
    static string? writable;
    static string? assets;

    static AppFolders() => GameLoop.OnReset(Reset);

    /// <summary>The folder of the files that came with the program, even if <see cref="Assets"/> is set to another.</summary>
    public static string Shipped { get; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The folder for all that the program saves. Two windows with different folders are two players.</summary>
    public static string Writable => writable ??= Make(chosen ?? DefaultWritable);

    /// <summary>
    /// The folder of the files that the game only reads, like texts and tables: those that came with it, unless a
    /// test or tool has others.
    /// </summary>
    public static string Assets => assets ?? Shipped;

    /// <summary>
    /// The folder of whoever plays on this machine. Tests choose another, so that they leave alone what was played here.
    /// </summary>
    internal static string DefaultWritable { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Velmorra");

    /// <summary>Reads the options with which the program was started: none, or --data and the player's folder.</summary>
    public static void Use(string[] options)
    {
        if (options is ["--data", { Length: > 0 } folder]) Use(writableFolder: folder);
        else if (options.Length > 0) throw new HopelessException("Start_Option", string.Join(' ', options));
    }

    /// <summary>Chooses the two folders; null is the default.</summary>
    public static void Use(string? writableFolder = null, string? assetsFolder = null)
    {
        Reset();
        if (writableFolder != null) chosen = Path.GetFullPath(writableFolder);
        if (assetsFolder != null) assets = Path.GetFullPath(assetsFolder);
    }

    static string Make(string folder)
    {
        try { return Directory.CreateDirectory(folder).FullName; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw new HopelessException("Start_Folder", folder, error); }
    }

    public static void Reset() => chosen = writable = assets = null;
}
