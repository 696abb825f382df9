using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A scripted player that always makes the move which should do most for the level's goals.</summary>
public sealed class SmartAITester : AITesterBase
{
    protected override IEnumerator<Wait> Turn()
    {
        yield return UntilStable;
        CheckAnyNonmatchedCase();
        if (IsTaught)
        {
            for (var lesson = FollowLesson(); lesson.MoveNext();) yield return lesson.Current;
            yield return UntilStable;
        }
        else if (GetValuableSlots() is ({ } from, var to))
        {
            Move(from, to);
            yield return Wait.Seconds(Global.ShuffleDelay);
        }
        yield return Breath;
    }
}
