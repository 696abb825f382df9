using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>How levels become rooms, in four pictures that come one after the other. A tap brings them all.</summary>
public sealed class PopupJopListInfo : Popup, IUpdate
{
    public static readonly Template Template = new("PopupJopListInfo", static () =>
    {
        var popup = new PopupJopListInfo();
        return new PopupFrame(popup, PopupFrame.Wide, 900)
        {
            Title = { Term = "Popup_JobGuide_Title" },
            Content = { popup.ObjSteps, popup.ObjArrows },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });

    readonly Rect[] ObjSteps = [Step(1, -148, 168), Step(2, 148, 168), Step(3, 148, -156), Step(4, -148, -156)];
    readonly Image[] ObjArrows = [Arrow(0, 220, 0), Arrow(148, 10, -90)];
    Action? endAction;
    bool isEndRutine;
    int openedIn;
    Engine.Routine? runningRoutine;

    public override void OnPopupOpen()
    {
        isEndRutine = false;
        openedIn = Time.Frame;
        AppEventManager.OnPopupOpenCheck();
    }

    public void Init(Action? action)
    {
        endAction = action;
        runningRoutine?.Stop();
        runningRoutine = Run(Reveal());
    }

    IEnumerator<Wait> Reveal()
    {
        foreach (var part in ObjSteps.Concat(ObjArrows)) part.Active = false;
        yield return Wait.Seconds(0.1f);
        for (int i = 0; i < ObjSteps.Length - 1; i++)
        {
            ObjSteps[i].Active = true;
            ObjSteps[i].PopIn(0.5f, 0.25f);
            if (i == ObjArrows.Length) break;
            yield return Wait.Seconds(0.4f);
            ObjArrows[i].Active = true;
            ObjArrows[i].Scale = new(0, 1);
            ObjArrows[i].ScaleTo(1, 0.15f);
            yield return Wait.Seconds(0.25f);
        }
        yield return Wait.Seconds(0.25f);
        ShowAll();
    }

    /// <summary>The tap that opened it doesn't count.</summary>
    public void Update()
    {
        if (!isEndRutine && Time.Frame > openedIn && Pointer.WentUp()) ShowAll();
    }

    void ShowAll()
    {
        runningRoutine?.Stop();
        isEndRutine = true;
        foreach (var part in ObjSteps.Concat(ObjArrows))
        {
            Tweens.KillAll(part);
            part.Active = true;
            part.Scale = Vector2.One;
        }
    }

    /// <summary>Not before everything was shown.</summary>
    public override void OnPopupClose()
    {
        if (!isEndRutine) return;
        base.OnPopupClose();
        endAction?.Invoke();
    }

    static Rect Step(int number, float x, float y) => new(276, 312)
    {
        X = x, Y = y,
        Children =
        {
            new Panel(Look.SheetRow, 256, 196) { Y = 52, CatchesTouches = false, Children = { JobGuide.Picture(number) } },
            new Label(Look.Body with { Size = 24 }) { Term = $"Popup_JobGuide_{number}", Y = -98, Width = 266, Height = 90 },
        },
    };

    static Image Arrow(float x, float y, float turn) => new("Icon_Arrow", 54, 54) { X = x, Y = y, Rotation = turn, Color = Look.Brown };
}
