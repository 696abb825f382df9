using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>Between the room and the characters: nothing, black, or a picture of somewhere else.</summary>
sealed class DialogBackground : Rect
{
    /// <summary>Uncovers the room, whichever it is.</summary>
    public const string Room = "Episode1";

    const float FadeSeconds = 0.3f, NearerSeconds = 14, Nearer = 1.12f;

    readonly Image black = new(Color.Black) { Anchors = Anchors.Fill }, imgBg = new() { KeepsAspect = true, Anchors = Anchors.Fill };

    public DialogBackground()
    {
        Name = "Background";
        Anchors = Anchors.Fill;
        Children.Add(black);
        Children.Add(imgBg);
    }

    public void Init(bool isBlack)
    {
        End();
        imgBg.Sprite = null;
        black.Alpha = isBlack ? 1 : 0;
    }

    /// <summary>Out of the dark.</summary>
    public void ChangdBg(string? name)
    {
        End();
        black.Alpha = 1;
        imgBg.Sprite = name is null or "" or Room ? null : Sprites.Get(name);
        if (name == Room) black.FadeTo(0, FadeSeconds);
        imgBg.Color = Color.Black;
        imgBg.ColorTo(Color.White, FadeSeconds);
        // The camera is never quite still.
        imgBg.Scale = new(1);
        imgBg.ScaleTo(Nearer, NearerSeconds).With(Ease.OutSine);
    }

    void End()
    {
        Tweens.KillAll(black);
        Tweens.KillAll(imgBg);
    }
}
