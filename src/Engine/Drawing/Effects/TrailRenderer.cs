using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Draws a trail behind a moving object, which fades away.</summary>
public class TrailRenderer : Visual, IMoves
{
    readonly record struct Mark(Vector2 Place, float Time);

    const float Step = 6;

    Mark[] marks = new Mark[32];
    int count;
    float clock;
    bool isShown = true;

    public TrailRenderer() { }

    public TrailRenderer(string spriteName) => Sprite = Sprites.Get(spriteName);

    /// <summary>How long each part of the trail stays visible, in seconds.</summary>
    public float Life { get; set; } = 0.35f;
    public float Width { get; set; } = 24;

    /// <summary>A factor for the width at each point of the trail, from the object (0) to the end that has faded away (1).</summary>
    public Curve WidthAlong { get; set; } = new((0, 1), (1, 0));

    /// <summary>
    /// The picture that is stretched along the trail, with its right end at the object. Null for a trail in a plain colour.
    /// </summary>
    public Sprite? Sprite { get; set; }

    bool IMoves.IsListed { get; set; }

    public void Show()
    {
        if (isShown) return;
        isShown = true;
        Begin();
    }

    /// <summary>Stops adding to the trail. The part that is already there fades away.</summary>
    public void Hide() => isShown = false;

    public void Clear()
    {
        count = 0;
        Picture.Changed();
    }

    protected override void OnRunningChanged()
    {
        count = 0;
        if (IsRunning && isShown) Begin();
    }

    void Begin()
    {
        if (IsRunning) AnimationStep.Effects.Add(this);
    }

    bool IMoves.MoveOn()
    {
        if (!IsRunning) return false;
        clock += Time.Delta;
        int gone = 0;
        while (gone < count && clock - marks[gone].Time > Life) gone++;
        if (gone > 0)
        {
            Array.Copy(marks, gone, marks, 0, count - gone);
            count -= gone;
            Picture.Changed();
        }
        if (isShown) Leave(World.Translation);
        if (count > 1) Picture.Changed();
        return isShown || count > 0;
    }

    void Leave(Vector2 place)
    {
        if (count > 0 && Vector2.DistanceSquared(marks[count - 1].Place, place) < Step * Step) return;
        if (count == marks.Length) Array.Resize(ref marks, count * 2);
        marks[count++] = new(place, clock);
    }

    protected internal override void Draw(Painter painter)
    {
        if (count == 0 || !Matrix3x2.Invert(World, out var toLocal)) return;
        var toScreen = toLocal * painter.ToScreen;
        float half = Ribbon.HalfUnit(painter.ToScreen);
        var ribbon = Ribbon.Begin(count + (isShown ? 1 : 0));
        for (int i = 0; i < ribbon.Length; i++)
        {
            var mark = i < count ? marks[i] : new(World.Translation, clock);
            float age = Math.Clamp((clock - mark.Time) / Life, 0, 1);
            ribbon[i] = new(Vector2.Transform(mark.Place, toScreen), Width * half * WidthAlong.Evaluate(age),
                painter.Tint(Color.White.WithAlpha(1 - age)), 1 - age);
        }
        Ribbon.Draw(painter, Sprite, ribbon);
    }
}
