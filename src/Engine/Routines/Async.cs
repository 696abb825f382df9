namespace Velmorra.Engine;

/// <summary>
/// Waits for async methods, over in the same pass as those of routines. They outlive any object unless given a token,
/// which ends them at once.
/// </summary>
public static class Async
{
    public static Task NextFrame(CancellationToken cancel = default) => After(Wait.NextFrame, cancel);
    public static Task Seconds(float seconds, CancellationToken cancel = default) => After(Wait.Seconds(seconds), cancel);
    public static Task RealSeconds(float seconds, CancellationToken cancel = default) => After(Wait.RealSeconds(seconds), cancel);
    public static Task Until(Func<bool> holds, CancellationToken cancel = default) => After(Wait.Until(holds), cancel);

    /// <summary>Runs one job on another thread; the caller goes on in the main one.</summary>
    public static Task<T> OnWorker<T>(Func<T> job) => Task.Run(job);

    /// <summary>Logs the error of a task that nobody awaits. One begun outside the main thread would go on beside its frames.</summary>
    public static void Forget(this Task task)
    {
        if (!task.IsCompleted && !MainThread.IsEntered) throw new InvalidOperationException("What the game awaits begins in the main thread");
        _ = Watch(task);
    }

    /// <summary>Not void: whoever runs the game, as a test does, would wait for the end of what a reset game never ends.</summary>
    static async Task Watch(Task task)
    {
        try { await task; }
        catch (OperationCanceledException) { }
        catch (Exception error) { Log.Exception(error, "task"); }
    }

    static Task After(Wait wait, CancellationToken cancel)
    {
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);
        var done = new TaskCompletionSource();
        var leave = default(CancellationTokenRegistration);
        var routine = RoutineRunner.Start(null, Steps());
        if (!routine.IsDone) leave = cancel.Register(Leave);
        return done.Task;

        void Leave()
        {
            routine.Stop();
            done.TrySetCanceled(cancel);
        }

        IEnumerator<Wait> Steps()
        {
            yield return wait;
            leave.Dispose();
            done.TrySetResult();
        }
    }
}
