using System.Numerics;
using Velmorra.Engine.Animation;

namespace Velmorra.Engine.UI;

/// <summary>A control gives way under the finger and bounces when let go.</summary>
public sealed class PressMotion
{
    const float PressSeconds = 0.15f, StepSeconds = 0.1f;

    Vector2 rest;
    bool isDown;
    Tween? running;

    internal PressMotion(Rect control) => ScaleObj = control;

    /// <summary>Off, it stands still.</summary>
    public bool AniScale { get; set; } = true;

    /// <summary>What moves: the control itself, unless another thing does so in its place.</summary>
    public SceneObject ScaleObj { get; set; }

    /// <summary>How far: taken from its scale while it is pressed, then added and taken in the bounce.</summary>
    public float DownScale { get; set; } = 0.1f;
    public float BounceUpScale { get; set; } = 0.15f;
    public float BounceDownScale { get; set; } = 0.1f;

    internal void Press()
    {
        if (!AniScale) return;
        FindRest();
        isDown = true;
        Play(ScaleObj.ScaleTo(rest - new Vector2(DownScale), PressSeconds));
    }

    internal void Release()
    {
        if (!AniScale) return;
        FindRest();
        isDown = false;
        Play(new Sequence()
            .Append(ScaleObj.ScaleTo(rest + new Vector2(BounceUpScale), StepSeconds))
            .Append(ScaleObj.ScaleTo(rest - new Vector2(BounceDownScale), StepSeconds).With(Ease.InOutSine))
            .Append(ScaleObj.ScaleTo(rest, StepSeconds).With(Ease.InOutSine)));
    }

    /// <summary>The scale to come back to: its own, unless a motion is changing it.</summary>
    void FindRest()
    {
        if (!isDown && running is not { IsFinished: false }) rest = ScaleObj.Scale;
    }

    void Play(Tween tween)
    {
        running?.Kill();
        running = tween.Unscaled();
    }
}
