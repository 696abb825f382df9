using Velmorra.Engine;
using Velmorra.Routine;

namespace Velmorra.Net;

/// <summary>Calls its handlers once a second of game time. The first handler that is added is also called at once.</summary>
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
