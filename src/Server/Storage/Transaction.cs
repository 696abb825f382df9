namespace Velmorra.Server.Storage;

/// <summary>Work that is done completely or not at all.</summary>
abstract class Transaction
{
    readonly List<Action> next = [];
    Exception? fault;

    /// <summary>Does the work. This may happen a second time, after the first changes were undone.</summary>
    public void Do()
    {
        next.Clear();
        fault = null;
        Work();
    }

    protected abstract void Work();

    /// <summary>Adds something to do once the transaction is on the disk.</summary>
    public void Then(Action action) => next.Add(action);

    /// <summary>Marks the transaction as failed. The caller has to undo its changes.</summary>
    public void Fail(Exception error)
    {
        fault = error;
        next.Clear();
    }

    /// <summary>
    /// Called when the transaction is on the disk, or has failed. First runs the actions that were added with <see cref="Then"/>, then
    /// answers the caller.
    /// </summary>
    public void End()
    {
        try
        {
            foreach (var action in next) action();
        }
        catch (Exception error)
        {
            fault = error;
        }
        Answer(fault);
    }

    protected abstract void Answer(Exception? fault);
}

sealed class Transaction<T>(Func<T> work) : Transaction
{
    readonly TaskCompletionSource<T> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
    T result = default!;

    public Task<T> Answered => answer.Task;

    protected override void Work() => result = work();

    protected override void Answer(Exception? fault)
    {
        if (fault == null) answer.SetResult(result);
        else answer.SetException(fault);
    }
}
