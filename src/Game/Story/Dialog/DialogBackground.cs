using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>What is seen behind the characters of a scene: the player's room itself, black, or a picture of another place.</summary>
sealed class DialogBackground : Rect
{
    /// <summary>The name that means "no background". The player's current room stays visible, whatever its number.</summary>
    public const string Room = "Episode1";

    const float FadeSeconds = 0.3f, NearerSeconds = 14, Nearer = 1.12f;

    readonly Image black = new(Color.Black) { Anchors = Anchors.Fill };
    readonly Image before = new() { KeepsAspect = true, Anchors = Anchors.Fill }, imgBg = new() { KeepsAspect = true, Anchors = Anchors.Fill };

    public DialogBackground()
    {
        Name = "Background";
        Anchors = Anchors.Fill;
        Children.Add(black);
        Children.Add(before);
        Children.Add(imgBg);
    }

    /// <param name="first">The name of the background that the scene begins with, shown at once. Null for the player's room.</param>
    public void Init(string? first)
    {
        End();
        before.Sprite = null;
        imgBg.Sprite = Picture(first);
        ChangeBgAlpha(first is null or Room ? 0 : 1);
        ComeNearer();
    }

    /// <summary>Sets at once how far the background covers the room, from 0 to 1.</summary>
    public void ChangeBgAlpha(float value) => black.Alpha = imgBg.Alpha = value;

    /// <summary>Fades from one background to the next.</summary>
    public void ChangdBg(string? name)
    {
        var picture = Picture(name);
        if (picture != null && picture == imgBg.Sprite) return;
        End();
        (before.Sprite, before.Scale, before.Alpha) = (imgBg.Sprite, imgBg.Scale, 1);
        before.FadeTo(0, FadeSeconds).After(picture == null ? 0 : FadeSeconds);
        black.FadeTo(name == Room ? 0 : 1, FadeSeconds);
        imgBg.Sprite = picture;
        imgBg.Alpha = 0;
        imgBg.FadeTo(1, FadeSeconds);
        ComeNearer();
    }

    static Sprite? Picture(string? name) => name is null or "" or Room ? null : Sprites.Get(name);

    /// <summary>Enlarges the picture very slowly, as if the camera came nearer.</summary>
    void ComeNearer()
    {
        imgBg.Scale = new(1);
        imgBg.ScaleTo(Nearer, NearerSeconds).With(Ease.OutSine);
    }

    void End()
    {
        Tweens.KillAll(black);
        Tweens.KillAll(before);
        Tweens.KillAll(imgBg);
    }
}
