using System.Numerics;
using Velmorra.Engine.Animation;

namespace Velmorra.Engine.UI;

/// <summary>A control gives way under the finger and bounces when let go.</summary>
sealed class PressMotion(Rect control)
{
    const float Down = 0.1f, Up = 0.15f, PressSeconds = 0.15f, StepSeconds = 0.1f;

    Vector2 rest;
    bool isDown;
    Tween? running;

    public void Press()
    {
        FindRest();
        isDown = true;
        Play(control.ScaleTo(rest - new Vector2(Down), PressSeconds));
    }

    public void Release()
    {
        FindRest();
        isDown = false;
        Play(new Sequence()
            .Append(control.ScaleTo(rest + new Vector2(Up), StepSeconds))
            .Append(control.ScaleTo(rest - new Vector2(Down), StepSeconds).With(Ease.InOutSine))
            .Append(control.ScaleTo(rest, StepSeconds).With(Ease.InOutSine)));
    }

    /// <summary>The scale to come back to: the control's own, unless a motion is changing it.</summary>
    void FindRest()
    {
        if (!isDown && running is not { IsFinished: false }) rest = control.Scale;
    }

    void Play(Tween tween)
    {
        running?.Kill();
        running = tween.Unscaled();
    }
}
