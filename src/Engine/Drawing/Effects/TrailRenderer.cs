using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>A band that its object leaves behind in the world and that fades away.</summary>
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

    /// <summary>How long a place of the trail is seen.</summary>
    public float Life { get; set; } = 0.35f;
    public float Width { get; set; } = 24;

    /// <summary>A factor of the width from the object (0) to the end (1), where the trail has faded away.</summary>
    public Curve WidthAlong { get; set; } = new((0, 1), (1, 0));

    /// <summary>The picture's right end lies at the object.</summary>
    public Sprite? Sprite { get; set; }

    bool IMoves.IsListed { get; set; }

    public void Show()
    {
        if (isShown) return;
        isShown = true;
        Begin();
    }

    /// <summary>Leaves no more behind; what is there fades away.</summary>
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
