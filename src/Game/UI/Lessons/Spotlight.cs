using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>The dark of a lesson. Only what it lifts out can be touched; an arrow points at it, and the girl says what to do.</summary>
public sealed class Spotlight : Image
{
    const float Dark = 0.62f, Fade = 0.25f, Pop = 0.3f;

    readonly Canvas canvas = new();
    readonly TutorialBox box = new() { Active = false };
    readonly List<Canvas> lifted = [];
    SceneObject? arrow;

    public Spotlight() : base(Look.Plum, 2600, 2600)
    {
        Name = "Lesson";
        Active = false;
        CatchesTouches = true;
        Components.Add(canvas);
        Children.Add(box);
    }

    /// <param name="order">That of the dark; what it lifts lies one above.</param>
    public void Show(int order, params ReadOnlySpan<Rect> targets)
    {
        HideWords();
        Lower();
        if (!Active) Alpha = 0;
        Active = CatchesTouches = true;
        canvas.SortingOrder = order;
        foreach (var target in targets)
        {
            var layer = target.Get<Canvas>() ?? target.Add(new Canvas());
            layer.SortingOrder = order + 1;
            lifted.Add(layer);
        }
        Tweens.KillAll(this);
        this.FadeTo(Dark, Fade).Unscaled();
    }

    /// <summary>At a control that was lifted, from so far away; it points up unless it is turned.</summary>
    public void Point(Rect target, Vector2 offset, float turn)
    {
        TakeArrow();
        arrow = TutorialArrow.Create(this, default, turn);
        var place = target.World.Translation;
        arrow.WorldPosition = new(place.X, place.Y, 0);
        arrow.Position += new Vector3(offset, 0);
        Enter(arrow);
    }

    /// <summary>So high above the middle of the dark.</summary>
    /// <param name="goOnTerm">Where a tap anywhere leads; null if that isn't enough.</param>
    public void Say(string term, float y, string? goOnTerm = null)
    {
        box.GoOnTerm = goOnTerm;
        box.Active = true;
        box.Init(term);
        box.AnchoredPosition = new(0, y);
        Enter(box);
    }

    /// <summary>After the dark, and after the popup in which the lesson is held: those grow at the same time.</summary>
    static void Enter(SceneObject thing)
    {
        Tweens.KillAll(thing);
        thing.PopIn(0, Pop).After(Fade).Unscaled();
    }

    /// <summary>The dark fades: where a popup follows, its own takes over, and all stays as dark.</summary>
    /// <param name="opensPopup">From the popup around it: what was lifted would lie over the next one.</param>
    public void Hide(bool opensPopup = false)
    {
        if (!Active) return;
        HideWords();
        CatchesTouches = false;
        if (opensPopup) Lower();
        Tweens.KillAll(this);
        if (IsRunning) this.FadeTo(0, Fade).Unscaled().OnDone(End);
        else End();
    }

    void HideWords()
    {
        TakeArrow();
        box.Active = false;
    }

    void End()
    {
        Active = false;
        Lower();
    }

    void Lower()
    {
        foreach (var layer in lifted) layer.HasOwnOrder = false;
        lifted.Clear();
    }

    /// <summary>The popup around it has closed before the dark was gone.</summary>
    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        if (!IsRunning && !CatchesTouches) End();
    }

    void TakeArrow()
    {
        if (arrow == null) return;
        Tweens.KillAll(arrow);
        ObjectGenerator.Instance.UnActiveObject(arrow);
        arrow = null;
    }
}
