using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>A toast: a line of text that rises a little and is gone after a second, or later if it takes longer to read.</summary>
public sealed class UIAlert : Component
{
    const float Rise = 150, RiseSeconds = 1.35f, FadeDelay = 0.5f, FadeSeconds = 0.5f, SecondsToReadLetter = 0.05f;
    const int AbovePopups = 2000;

    public static readonly Template Template = new("UISimpleAlert", Build);

    readonly Label txtDesc = new(Look.Body with { Fill = Color.White }) { Width = 560, Y = 2 };
    readonly Group cg = new();

    public string Text => txtDesc.Text;

    /// <summary>Shows the text. The toast starts at this height above the middle, and rises.</summary>
    public void Init(string text, float y)
    {
        Tweens.KillAll(Object);
        Object.Position = new(0, y, 0);
        txtDesc.Text = text;
        ((Rect)Object).Size = txtDesc.TextSize + new Vector2(72, 44);
        cg.Alpha = 1;
        Object.PopIn(0.7f, 0.18f).Unscaled();
        Object.MoveYTo(Object.Y + Rise, RiseSeconds);
        cg.FadeTo(0, FadeSeconds).After(Math.Max(FadeDelay, SecondsToRead(text))).Unscaled().OnDone(Leave);
    }

    /// <summary>How long it takes to read a text. Asian characters count twice, as they say more.</summary>
    static float SecondsToRead(string text) => SecondsToReadLetter * text.Sum(static letter => letter < '\u1100' ? 1 : 2);

    void Leave()
    {
        Tweens.KillAll(Object);
        ObjectGenerator.Instance.UnActiveObject(Object);
    }

    static SceneObject Build()
    {
        var alert = new UIAlert();
        return new Panel(Look.Message, 600, 84) { CatchesTouches = false, Components = { alert, alert.cg, new Canvas { SortingOrder = AbovePopups } }, Children = { alert.txtDesc } };
    }
}
