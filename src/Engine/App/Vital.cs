namespace Velmorra.Engine;

/// <summary>Runs work that the program can't do without: if it fails, the program ends and tells the player why.</summary>
public static class Vital
{
    static Vital() => GameLoop.OnReset(static () => Failure = null);

    public static Exception? Failure { get; private set; }

    public static void Do(Action work)
    {
        try { work(); }
        catch (Exception error) { Fail(error); }
    }

    public static async Task Do(Task work)
    {
        try { await work; }
        catch (Exception error) when (error is not OperationCanceledException) { Fail(error); }
    }

    public static IEnumerator<Wait> Do(IEnumerator<Wait> steps)
    {
        while (true)
        {
            bool goesOn = false;
            Do(() => goesOn = steps.MoveNext());
            if (!goesOn) yield break;
            yield return steps.Current;
        }
    }

    static void Fail(Exception error)
    {
        if (Failure != null) return;
        Failure = error;
        AppSignals.RaiseQuit();
    }
}
