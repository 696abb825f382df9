using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Velmorra.Gallery;

/// <summary>Taps and drags in a scene as a player would, so that its pictures show more than its first moment.</summary>
sealed class Acting(Func<Acting, IEnumerator<Wait>> steps) : Component, IStart
{
    public Acting(params Action[] steps) : this(_ => InTurn(steps)) { }

    public void Start() => Run(steps(this));

    /// <summary>Runs the steps one after the other, with a second before each.</summary>
    static IEnumerator<Wait> InTurn(Action[] steps)
    {
        foreach (var step in steps)
        {
            yield return Wait.Seconds(1);
            step();
        }
    }

    public static void Press(Rect control) => At(InputKind.PointerDown, control);
    public static void Release(Rect control) => At(InputKind.PointerUp, control);

    /// <summary>Drags a control by a distance, in the given number of frames.</summary>
    public Wait Drag(Rect control, Vector2 way, int frames) => Run(Move(control, way, frames));

    static IEnumerator<Wait> Move(Rect control, Vector2 way, int frames)
    {
        var from = Middle(control);
        InputQueue.Press(from.X, from.Y);
        for (int i = 1; i <= frames; i++)
        {
            yield return Wait.NextFrame;
            var at = from + way * i / frames;
            InputQueue.MoveTo(at.X, at.Y);
        }
        InputQueue.Release(from.X + way.X, from.Y + way.Y);
    }

    static void At(InputKind kind, Rect control) => InputQueue.Add(new(kind, Middle(control)));
    static Vector2 Middle(Rect control) => control.ToScreen(control.Corner + control.Size / 2);
}
