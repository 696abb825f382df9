using System.Diagnostics;

namespace Velmorra.Engine;

/// <summary>Opens addresses outside the game: pages and mail.</summary>
public static class Browser
{
    static Browser() => GameLoop.OnReset(static () => Opener = OpenWithSystem);

    /// <summary>What opens them; a test puts its own here.</summary>
    public static Action<Uri> Opener { get; set; } = OpenWithSystem;

    /// <summary>Nothing but web and mail addresses, since the system would also run a program named here.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("https" or "http" or "mailto"))
        {
            Log.Warning($"Not an address to open: {address}");
            return;
        }
        try { Opener(uri); }
        catch (Exception error) { Log.Exception(error, $"opening {uri}"); }
    }

    static void OpenWithSystem(Uri uri) => Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
