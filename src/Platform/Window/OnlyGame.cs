using System.Runtime.InteropServices;
using Velmorra.Engine.Storage;

namespace Velmorra.Platform;

/// <summary>
/// Holds a player's folder: two games there would overwrite each other's progress. Whoever starts the program again calls
/// the window that is open.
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
            // After one start as another user it may only be read.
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

    /// <summary>Null if a game runs there already, and has heard the call. One that is just ending is waited for.</summary>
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

    /// <summary>Whether the program was started again since this was asked last.</summary>
    public bool TakeCall()
    {
        if (!isCalled) return false;
        // It may still be written: then it is heard a moment later.
        try { File.Delete(call); }
        catch (IOException) { return false; }
        isCalled = false;
        return true;
    }

    /// <summary>On Windows only the program that the player has just started may bring a window to the front: it hands that over first.</summary>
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
