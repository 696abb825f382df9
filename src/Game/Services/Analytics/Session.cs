/*
 * AppEventInitialize starts an endless routine that posts a ReqSession record before its first
 * wait and again after each 60 seconds.
 */
using Velmorra.Analytics.Data;
using Velmorra.Engine;
using Velmorra.Routine;

namespace Velmorra.Analytics;

/// <summary>Reports every minute, by the real clock, that the game runs.</summary>
static class Session
{
    const float Beat = 60;

    public static void Initialize() => RoutineUtils.StartRoutine(RunSession());

    static IEnumerator<Wait> RunSession()
    {
        while (true)
        {
            Report();
            yield return Wait.RealSeconds(Beat);
        }
    }

    static void Report()
    {
        // Post writes the record as JSON before it returns, so the scope may end earlier.
        using var scope = new ClassPoolScope<ReqSession>();
        NetDispatcher.Post(scope.Record);
    }
}
