using System.Numerics;
using Velmorra.Engine.Animation;

namespace Velmorra.Engine.UI;

/// <summary>How a control shrinks while it is pressed, and bounces when it is released.</summary>
public sealed class PressMotion
{
    const float PressSeconds = 0.15f, StepSeconds = 0.1f;

    Vector2 rest = Vector2.One;
    bool isDown;
    Tween? running;

    internal PressMotion(Rect control) => ScaleObj = control;

    /// <summary>Whether the control moves at all.</summary>
    public bool AniScale { get; set; } = true;

    /// <summary>The object that shrinks while the control is pressed. By default the control itself.</summary>
    public SceneObject ScaleObj { get; set; }

    /// <summary>
    /// The three steps of the motion, as changes of the usual scale: how much smaller the control is while pressed, and how
    /// much larger and then smaller it gets as it bounces.
    /// </summary>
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

    /// <summary>
    /// Remembers the usual scale, to which the control returns. Does nothing while the control is pressed or still moving, as one that
    /// is just growing in.
    /// </summary>
    void FindRest()
    {
        if (!isDown && !Tweens.AreOn(ScaleObj)) rest = ScaleObj.Scale;
    }

    void Play(Tween tween)
    {
        running?.Kill();
        running = tween.Unscaled();
    }
}
