using System.Runtime.InteropServices;
using Velmorra.Engine.Storage;

namespace Velmorra.Platform;

/// <summary>
/// Prevents two games from using the same player folder, because they would overwrite each other's progress. If the player starts the
/// program again, the window of the first game comes to the front instead.
/// </summary>
public sealed partial class OnlyGame : IDisposable
{
    const string Held = "game.lock", Call = "game.call";
    const int Tries = 100, Pause = 100;
    const uint AnyProcess = uint.MaxValue;

    readonly string call;
    readonly FileStream? file;
    readonly FileSystemWatcher? watcher;
    volatile bool isCalled;

    OnlyGame(string folder)
    {
        call = Path.Combine(folder, Call);
        try
        {
            // Opened for reading only, because the file may belong to another user who has started the game before.
            file = new(Path.Combine(folder, Held), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            File.Delete(call);
            watcher = new(folder, Call) { EnableRaisingEvents = true };
            watcher.Created += (_, _) => isCalled = true;
        }
        catch (Exception error) when (!HeldFile.Is(error))
        {
            Engine.Log.Warning($"A second start of the program may not find this one: {error.Message}");
        }
    }

    /// <summary>
    /// Takes the player's folder for this game. If another game is running there, tells it to show its window and returns null. If the
    /// other game is just ending, waits for that.
    /// </summary>
    public static OnlyGame? Take(string folder)
    {
        string call = Path.Combine(folder, Call);
        for (int i = 0; ; i++)
        {
            try { return new(folder); }
            catch (IOException error) when (HeldFile.Is(error)) { }
            if (i == 0) LeaveCall(call);
            else if (i == Tries || !File.Exists(call)) return null;
            Thread.Sleep(Pause);
        }
    }

    /// <summary>Whether the program was started again since the last call of this method.</summary>
    public bool TakeCall()
    {
        if (!isCalled) return false;
        // The other program may still be writing the file. Then the next frame tries again.
        try { File.Delete(call); }
        catch (IOException) { return false; }
        isCalled = false;
        return true;
    }

    /// <summary>
    /// Tells the running game to show its window. On Windows, only the program that was started last may bring a window to the front. It
    /// passes this right on to the running game.
    /// </summary>
    static void LeaveCall(string call)
    {
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(AnyProcess);
        File.WriteAllText(call, "");
    }

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(uint process);

    public void Dispose()
    {
        watcher?.Dispose();
        file?.Dispose();
    }
}
