namespace Velmorra.Engine;

enum RoutinePass { Frame, FixedStep, EndOfFrame }

/// <summary>
/// Resumes the routines whose wait is over, in the order in which they were started. Looks for them several times in each
/// frame.
/// </summary>
static class RoutineRunner
{
    static readonly List<Routine> running = [];
    static int ended;

    /// <summary>Rises with each pass. A wait for a fixed step or the end of a frame is never over in the pass in which it began.</summary>
    public static long PassNumber { get; private set; }

    public static Routine Start(Component? host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        if (host != null && (host.IsDestroyed || host.Object is not { IsRunning: true }))
        {
            Log.Warning($"A routine was started on {host}, which is not active");
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        if (host != null) (host.Routines ??= []).Add(routine);
        routine.Advance();
        return routine;
    }

    public static void StopAll(Component host)
    {
        if (host.Routines is not { Count: > 0 } routines) return;
        foreach (var routine in routines.ToArray()) routine.Stop();
    }

    public static void Ended(Routine routine)
    {
        routine.Host?.Routines?.Remove(routine);
        ended++;
    }

    public static void Resume(RoutinePass pass)
    {
        PassNumber++;
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (running[i].IsDue(pass)) running[i].Advance();
        if (ended == 0) return;
        running.RemoveAll(static r => r.IsDone);
        ended = 0;
    }

    public static void Reset()
    {
        foreach (var routine in running.ToArray()) routine.Stop();
        running.Clear();
        PassNumber = ended = 0;
    }
}
