using Velmorra.Engine;

namespace Velmorra.Routine;

/// <summary>Hosts the routines of <see cref="RoutineUtils"/>.</summary>
public sealed class RoutineBehaviour : Component;

/// <summary>Runs routines for code that owns no component. They survive scene changes.</summary>
public static class RoutineUtils
{
    static RoutineBehaviour? host;

    static RoutineUtils() => GameLoop.OnReset(ReloadDomain);

    static bool IsValid => host.IsAlive() && host.Object.IsAlive();

    public static void StartRoutine(IEnumerator<Wait> routine)
    {
        if (!IsValid) Init();
        host!.Run(routine);
    }

    /// <summary>Calls back after some seconds of game time; at once for 0 or less.</summary>
    public static void CallWaitForSeconds(float seconds, Action? callback)
    {
        if (seconds <= 0) callback?.Invoke();
        else StartRoutine(DoCallWaitForSeconds(seconds, callback));
    }

    static IEnumerator<Wait> DoCallWaitForCondition(Func<bool> condition, Action? callback)
    {
        yield return Wait.Until(condition);
        callback?.Invoke();
    }

    static IEnumerator<Wait> DoCallWaitForSeconds(float seconds, Action? callback)
    {
        yield return Wait.Seconds(seconds);
        callback?.Invoke();
    }

    static void Init()
    {
        var carrier = new SceneObject(nameof(RoutineBehaviour));
        Scenes.KeepForever(carrier);
        host = carrier.Add(new RoutineBehaviour());
    }

    static void ReloadDomain() => host = null;

    // Nothing in the game calls this yet.

    /// <summary>Calls back as soon as the condition is true, which may be at once.</summary>
    public static void CallWaitForCondition(Func<bool> condition, Action? callback)
    {
        if (condition()) callback?.Invoke();
        else StartRoutine(DoCallWaitForCondition(condition, callback));
    }
}
