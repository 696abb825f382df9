using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// How popups open and close. A new animation stops the one before it, and so does a return to the pool. Nothing is called at the end of a
/// stopped animation.
/// </summary>
public partial class Popup
{
    const float AnimationTime = 0.2f;

    /// <summary>
    /// Seconds in which a popup ignores touches after it has changed or come back, because nobody can have read it yet. Where the player has
    /// just clicked, <see cref="DoubleClick"/> ignores the next one for longer.
    /// </summary>
    const float DeafTime = 0.3f;

    Action? openAnimationEnd;
    Tween? running;
    Engine.Routine? hearing;

    public virtual void OnOpenAnimationStart() { }

    public virtual void OnOpenAnimationEnd()
    {
        var end = openAnimationEnd;
        openAnimationEnd = null;
        end?.Invoke();
    }

    public virtual Tween OpenAnimation() => Object.PopIn(0.5f, AnimationTime);

    public virtual void OnCloseAnimationStart() { }
    public virtual void OnCloseAnimationEnd() { }

    public virtual Tween CloseAnimation()
    {
        Object.Scale = Vector2.One;
        return Object.ScaleTo(0, AnimationTime).With(Ease.InBack);
    }

    public void PlayOpenAnimation(Action? openAnimationEnd)
    {
        StopAnimation();
        // Who knows the popup taps on its button as soon as it has grown.
        ListenAfter(IsCostly ? StrayTaps.AreOver() : Wait.UnscaledSeconds(AnimationTime));
        this.openAnimationEnd = openAnimationEnd;
        OnOpenAnimationStart();
        if (isOpenTweening) running = OpenAnimation().Unscaled().OnDone(OnOpenAnimationEnd);
        else OnOpenAnimationEnd();
    }

    /// <summary>
    /// Plays the closing animation, then hides the popup or returns it to the pool. It ignores touches from
    /// now on, so that no button answers twice.
    /// </summary>
    public void PlayCloseAnimation(bool isRemove)
    {
        StopAnimation();
        canvas.TakesTouches = false;
        OnCloseAnimationStart();
        if (isCloseTweening) running = CloseAnimation().Unscaled().OnDone(() => Leave(isRemove));
        else Leave(isRemove);
    }

    protected override void OnDisable()
    {
        if (!Object.Active) StopAnimation();
    }

    /// <summary>
    /// Ignores touches for a moment, because the player's own tap has changed what stands on the popup, or has brought it back.
    /// </summary>
    protected internal void ListenAnew() => ListenAfter(Wait.UnscaledSeconds(DeafTime));

    void ListenAfter(Wait pause)
    {
        hearing?.Stop();
        canvas.TakesTouches = false;
        PopupManager.Instance.NoteChange();
        hearing = PopupManager.Instance.Run(Hear(pause));
    }

    IEnumerator<Wait> Hear(Wait pause)
    {
        yield return pause;
        canvas.TakesTouches = true;
    }

    void Leave(bool isRemove)
    {
        OnCloseAnimationEnd();
        if (isRemove) ReturnToPool();
        else Object.Active = false;
        Object.Scale = Vector2.One;
    }

    /// <summary>Returns the popup to the pool, and restores what <see cref="AsBuilt"/> remembers.</summary>
    internal void ReturnToPool()
    {
        built.CloseWhatOpened();
        ObjectGenerator.Instance.UnActiveObject(Object);
        built.PutBack();
    }

    void StopAnimation()
    {
        openAnimationEnd = null;
        hearing?.Stop();
        if (running is not { IsFinished: false }) return;
        running.Kill();
        Object.Scale = Vector2.One;
    }
}
