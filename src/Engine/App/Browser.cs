using System.Diagnostics;

namespace Velmorra.Engine;

/// <summary>Opens addresses outside the game: pages and mail.</summary>
public static class Browser
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    static Browser() => GameLoop.OnReset(static () => Opener = OpenWithSystem);

    /// <summary>Opens an address and tells whether that worked. A test puts its own function here.</summary>
    public static Func<Uri, Task<bool>> Opener { get; set; } = OpenWithSystem;

    /// <summary>
    /// Opens a web page or a new mail; false if nothing can. Other addresses are refused, since the system would also
    /// run a program named here.
    /// </summary>
    public static async Task<bool> Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("https" or "http" or "mailto"))
        {
            Log.Warning($"Not an address to open: {address}");
            return false;
        }
        try { return await Opener(uri); }
        catch (Exception error)
        {
            Log.Warning($"{uri.Scheme} can't be opened: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// Lets the system open the address. Except on Windows, this starts a helper process, whose exit code tells whether it
    /// worked. A helper that keeps running has become the browser.
    /// </summary>
    static async Task<bool> OpenWithSystem(Uri uri)
    {
        using var helper = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
        if (helper == null || OperatingSystem.IsWindows()) return true;
        using var enough = new CancellationTokenSource(patience);
        try { await helper.WaitForExitAsync(enough.Token); }
        catch (OperationCanceledException) { return true; }
        return helper.ExitCode == 0;
    }
}
