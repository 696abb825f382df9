using System.Collections.Concurrent;

namespace Velmorra.Engine;

/// <summary>
/// Work that other threads pass to the main thread. It is done at the beginning of a frame, in the order in which it arrived.
/// </summary>
public static class MainThread
{
    /// <summary>
    /// Lets awaited code continue on the main thread. Each game has a context of its own, so code of an ended
    /// game never runs in the next one.
    /// </summary>
    sealed class Context : SynchronizationContext
    {
        public ConcurrentQueue<Action> Posted { get; } = new();

        public override void Post(SendOrPostCallback work, object? state) => Posted.Enqueue(() => work(state));
    }

    static volatile Context context = new();

    public static void Post(Action work) => context.Posted.Enqueue(work);

    internal static bool IsEntered => SynchronizationContext.Current is Context;

    /// <summary>
    /// Until the result is disposed, code that awaits something continues in the main thread. Disposing it restores the
    /// caller's own context.
    /// </summary>
    internal static Claim Enter()
    {
        var outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(context);
        return new(outer);
    }

    internal readonly ref struct Claim(SynchronizationContext? outer)
    {
        public void Dispose() => SynchronizationContext.SetSynchronizationContext(outer);
    }

    internal static void RunPosted()
    {
        var posted = context.Posted;
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out var work); left--)
        {
            try { work(); }
            catch (Exception error) { Log.Exception(error, "queued work"); }
        }
    }

    internal static void Reset() => context = new();
}
