using System.Numerics;
using Velmorra.Engine.Animation;

namespace Velmorra.Engine.UI;

/// <summary>A control gives way under the finger and bounces when let go.</summary>
sealed class PressMotion(Rect control)
{
    Vector2 rest;
    bool isDown;
    Tween? running;

    public void Press()
    {
        FindRest();
        isDown = true;
        Play(control.ScaleTo(rest * 0.92f, 0.07f));
    }

    public void Release()
    {
        FindRest();
        isDown = false;
        Play(new Sequence()
            .Append(control.ScaleTo(rest * 1.06f, 0.09f))
            .Append(control.ScaleTo(rest * 0.985f, 0.09f).With(Ease.InOutSine))
            .Append(control.ScaleTo(rest, 0.08f).With(Ease.InOutSine)));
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
