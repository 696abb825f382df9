using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Takes the move that promises most.</summary>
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
