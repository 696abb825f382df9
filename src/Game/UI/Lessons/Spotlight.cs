using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>
/// Darkens the screen for a lesson. The player can only touch the controls that are lifted above the dark. An arrow points at one of these
/// controls, and the girl says what to do.
/// </summary>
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

    /// <param name="order">The sorting order of the dark. The targets are lifted to the next higher one.</param>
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

    /// <summary>Shows an arrow at this distance from a control. The arrow points up unless it is turned.</summary>
    public void Point(Rect target, Vector2 offset, float turn)
    {
        TakeArrow();
        arrow = TutorialArrow.Create(this, default, turn);
        var place = target.World.Translation;
        arrow.WorldPosition = new(place.X, place.Y, 0);
        arrow.Position += new Vector3(offset, 0);
        Enter(arrow);
    }

    /// <summary>Shows the girl with her text, at this height above the middle of the screen.</summary>
    /// <param name="goOnTerm">The term of a small line like "Tap to continue". Null if the player has to do something else.</param>
    public void Say(string term, float y, string? goOnTerm = null)
    {
        box.GoOnTerm = goOnTerm;
        box.Active = true;
        box.Init(term);
        box.AnchoredPosition = new(0, y);
        Enter(box);
    }

    /// <summary>Lets the arrow or the girl pop up as soon as the screen has darkened.</summary>
    static void Enter(SceneObject thing)
    {
        Tweens.KillAll(thing);
        thing.PopIn(0, Pop).After(Fade).Unscaled();
    }

    /// <summary>
    /// Ends the lesson, and fades out the dark. If a popup opens, its own dark takes over, so that the screen stays dark.
    /// </summary>
    /// <param name="opensPopup">
    /// Whether another popup opens now. The lifted controls then go back at once; otherwise they would lie above that popup.
    /// </param>
    public void Hide(bool opensPopup = false)
    {
        if (!Active) return;
        HideWords();
        CatchesTouches = false;
        if (opensPopup) Lower();
        Tweens.KillAll(this);
        if (IsRunning) this.FadeTo(0, Fade).With(Ease.Linear).Unscaled().OnDone(End);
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

    /// <summary>Ends the lesson at once if the popup around it closes before the dark has faded.</summary>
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
