using System.Diagnostics;
using Module_3Match;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Tests.Journey;

/// <summary>Measures what a frame costs on each screen while the player touches nothing: its time and the memory allocated.</summary>
sealed class Costs
{
    /// <summary>
    /// How many frames of each screen are timed. The result is their median, since a busy machine distorts the mean.
    /// </summary>
    const int Kept = 2000;

    sealed class Screen
    {
        public readonly List<double> Milliseconds = [];
        public long Frames, AllocatingFrames, Bytes;
    }

    readonly Dictionary<string, Screen> screens = [];

    public void Measure(Action frame, bool isAtRest)
    {
        if (!isAtRest)
        {
            frame();
            return;
        }
        string name = Name;
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        frame();
        var time = Stopwatch.GetElapsedTime(start);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        if (!screens.TryGetValue(name, out var screen)) screens[name] = screen = new();
        if (screen.Milliseconds.Count < Kept) screen.Milliseconds.Add(time.TotalMilliseconds);
        screen.Frames++;
        screen.Bytes += bytes;
        if (bytes > 0) screen.AllocatingFrames++;
    }

    public IEnumerable<string> Report() =>
        from screen in screens
        let sorted = screen.Value.Milliseconds.Order().ToList()
        orderby sorted[sorted.Count / 2] descending
        select $"{sorted[sorted.Count / 2]:0.000} ms, 99 of 100 below {sorted[sorted.Count * 99 / 100]:0.000}, {screen.Value.Bytes / screen.Value.Frames} bytes a frame, {100 * screen.Value.AllocatingFrames / screen.Value.Frames}% allocate, {screen.Value.Frames} frames: {screen.Key}";

    static string Name => PopupManager.IsLive && PopupManager.Instance.GetCurrentPopup() is { } popup ? popup.type.ToString()
        : SceneControlManager.IsIn(E_SCENE.Lobby) && UIManagerLobby.IsLive ? $"Lobby page {UIManagerLobby.Instance.mnScroll.CurrentTabIndex}"
        : InGameManager.IsLive ? $"Level {InGameManager.Instance.state}" : SceneControlManager.Instance.currentSceneType.ToString();
}
