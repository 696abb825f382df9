using Velmorra.Engine;
using Velmorra.Routine;

namespace Velmorra.Net;

/// <summary>One tick a second of game time, for all that counts seconds. The first handler of a run is called at once.</summary>
public static class TickTimeManager
{
    static Action? onTimeTick;
    static bool isTimerStart;

    static TickTimeManager() => GameLoop.OnReset(Reset);

    public static void AddEvent(Action handler)
    {
        onTimeTick += handler;
        if (isTimerStart) return;
        isTimerStart = true;
        RoutineUtils.StartRoutine(Tick());
    }

    public static void RemoveEvent(Action handler) => onTimeTick -= handler;

    static IEnumerator<Wait> Tick()
    {
        while (true)
        {
            onTimeTick.Raise("the second");
            yield return Wait.Seconds(1);
        }
    }

    static void Reset()
    {
        onTimeTick = null;
        isTimerStart = false;
    }
}
