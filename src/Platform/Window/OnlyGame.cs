namespace Velmorra.Platform;

/// <summary>
/// Holds a player's folder: two games there would overwrite each other's progress. Whoever starts the program again calls
/// the window that is open.
/// </summary>
public sealed class OnlyGame : IDisposable
{
    const string Held = "game.lock", Call = "game.call";

    /// <summary>What Windows, Linux and macOS say of a file that another program holds.</summary>
    static readonly int[] heldByOther = [unchecked((int)0x80070020), 11, 35];

    readonly FileStream? file;
    readonly FileSystemWatcher? watcher;
    volatile bool isCalled;

    OnlyGame(string folder)
    {
        try
        {
            file = new(Path.Combine(folder, Held), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            watcher = new(folder, Call) { EnableRaisingEvents = true };
            watcher.Created += (_, _) => isCalled = true;
        }
        catch (Exception error) when (!IsHeldByOther(error))
        {
            Engine.Log.Warning($"A second start of the program may not find this one: {error.Message}");
        }
    }

    /// <summary>Null if a game runs there already: its window comes forward.</summary>
    public static OnlyGame? Take(string folder)
    {
        try
        {
            return new(folder);
        }
        catch (IOException error) when (IsHeldByOther(error))
        {
            string call = Path.Combine(folder, Call);
            File.WriteAllText(call, "");
            File.Delete(call);
            return null;
        }
    }

    /// <summary>Whether the program was started again since this was asked last.</summary>
    public bool TakeCall()
    {
        bool wasCalled = isCalled;
        isCalled = false;
        return wasCalled;
    }

    public void Dispose()
    {
        watcher?.Dispose();
        file?.Dispose();
    }

    static bool IsHeldByOther(Exception error) => error is IOException && heldByOther.Contains(error.HResult);
}
