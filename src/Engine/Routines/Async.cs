namespace Velmorra.Engine;

/// <summary>
/// The waits of routines, as tasks for async methods. Destroying an object doesn't end them.
/// Cancelling their token does, at once.
/// </summary>
public static class Async
{
    public static Task NextFrame(CancellationToken cancel = default) => After(Wait.NextFrame, cancel);
    public static Task Seconds(float seconds, CancellationToken cancel = default) => After(Wait.Seconds(seconds), cancel);
    public static Task RealSeconds(float seconds, CancellationToken cancel = default) => After(Wait.RealSeconds(seconds), cancel);
    public static Task Until(Func<bool> holds, CancellationToken cancel = default) => After(Wait.Until(holds), cancel);

    /// <summary>Runs a job on another thread. Code that awaits the result goes on in the main thread.</summary>
    public static Task<T> OnWorker<T>(Func<T> job) => Task.Run(job);

    /// <summary>
    /// Lets a task run that nobody awaits, and logs its error. It must begin in the main thread: elsewhere it would run
    /// at the same time as the frames.
    /// </summary>
    public static void Forget(this Task task)
    {
        if (!task.IsCompleted && !MainThread.IsEntered) throw new InvalidOperationException("What the game awaits begins in the main thread");
        _ = Watch(task);
    }

    /// <summary>
    /// Logs the error of a task. This is no <c>async void</c> method, because a test runner waits for the end of each such
    /// method, and some never end after the game was reset.
    /// </summary>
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
