using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Two bombs: one blast over nine by nine cells.</summary>
public sealed class Mix_3x33x3 : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        DeletePieces();
        if (CreateActivate(Activates.Special_3x3_3x3) is AreaBreaker breaker)
        {
            if (breaker.effectDelay > 0) yield return Wait.Seconds(breaker.effectDelay);
            Haptics.Play(Haptic.Heavy);
            if (breaker.despawnDelay > 0) yield return Wait.Seconds(breaker.despawnDelay - breaker.effectDelay);
        }
        SetStateTransform(false);
    }
}

/// <summary>A combination that starts one activation, and keeps its two cells locked for half a second more.</summary>
public abstract class Mix_Lines(Activates kind) : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        DeletePieces();
        Haptics.Play(Haptic.Activation);
        CreateActivate(kind);
        yield return Wait.Seconds(0.5f);
        SetStateTransform(false);
    }
}

/// <summary>A bomb and a rocket: clear three rows and three columns.</summary>
public sealed class Mix_3x34x1() : Mix_Lines(Activates.Special_3x3_4x1);

/// <summary>Two rockets: clear a row and a column.</summary>
public sealed class Mix_4x14x1() : Mix_Lines(Activates.Special_4x1_4x1);
