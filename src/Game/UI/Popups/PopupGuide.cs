using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>
/// Explains something in pictures that appear one after the other, the first ones joined by arrows. A tap shows them all at once.
/// </summary>
public abstract class PopupGuide : Popup, IUpdate
{
    int openedIn;
    Engine.Routine? runningRoutine;

    /// <summary>Whether all pictures are shown. Only then can the popup be closed.</summary>
    protected bool IsComplete { get; private set; }
    protected abstract Rect[] ObjSteps { get; }
    protected abstract Image[] ObjArrows { get; }

    public override void OnPopupOpen()
    {
        openedIn = Time.Frame;
        IsComplete = false;
        AppEventManager.OnPopupOpenCheck();
        runningRoutine = Run(Reveal());
    }

    /// <summary>Closes the popup, but not before all pictures are shown.</summary>
    public override void OnPopupClose()
    {
        if (IsComplete) base.OnPopupClose();
    }

    /// <summary>Shows all pictures when the player taps. Ignores the tap that opened the popup.</summary>
    public void Update()
    {
        if (!IsComplete && Time.Frame > openedIn && Pointer.WentUp()) ShowAll();
    }

    IEnumerator<Wait> Reveal()
    {
        foreach (var part in ObjSteps.Concat(ObjArrows)) part.Active = false;
        yield return Wait.Seconds(0.1f);
        for (int i = 0; i < ObjSteps.Length - 1; i++)
        {
            ObjSteps[i].Active = true;
            ObjSteps[i].PopIn(0.5f, 0.25f);
            if (i < ObjArrows.Length)
            {
                yield return Wait.Seconds(0.4f);
                ObjArrows[i].Active = true;
                ObjArrows[i].Scale = new(0, 1);
                ObjArrows[i].ScaleTo(1, 0.15f);
            }
            yield return Wait.Seconds(0.25f);
        }
        ShowAll();
    }

    void ShowAll()
    {
        runningRoutine?.Stop();
        IsComplete = true;
        foreach (var part in ObjSteps.Concat(ObjArrows))
        {
            Tweens.KillAll(part);
            part.Active = true;
            part.Scale = System.Numerics.Vector2.One;
        }
    }

    /// <param name="picture">What the step shows, at most 236 x 176 in size.</param>
    protected static Rect Step(Rect picture, string term, float x, float y) => new(276, 312)
    {
        X = x, Y = y,
        Children =
        {
            new Panel(Look.SheetRow, 256, 196) { Y = 52, CatchesTouches = false, Children = { picture } },
            new Label(Look.Body with { Size = 24 }) { Term = term, Y = -102, Width = 266, Height = 90, Vertical = VerticalAlign.Top },
        },
    };

    protected static Image Arrow(float x, float y, float turn) => new("Icon_Arrow", 54, 54) { X = x, Y = y, Rotation = turn, Color = Look.Brown };
}
