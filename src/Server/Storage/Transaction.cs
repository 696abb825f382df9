namespace Velmorra.Server.Storage;

/// <summary>Work that is done whole or not at all.</summary>
abstract class Transaction
{
    readonly List<Action> next = [];
    Exception? fault;

    /// <summary>May be done again, if nothing is left of the first time.</summary>
    public void Do()
    {
        next.Clear();
        fault = null;
        Work();
    }

    protected abstract void Work();

    /// <summary>For when it is on the disk.</summary>
    public void Then(Action action) => next.Add(action);

    /// <summary>What it wrote is taken back.</summary>
    public void Fail(Exception error)
    {
        fault = error;
        next.Clear();
    }

    /// <summary>Whoever asked hears the answer after all others who have to hear of it.</summary>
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
