using System.Numerics;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Drawing;

/// <summary>Decides when particles come out, and with what pose and speed.</summary>
sealed class ParticleEmitter(ParticleRecipe recipe, ParticleCloud cloud)
{
    Sprite[]? sprites;
    float age, owed;
    bool hasBurst;
    Vector2 last;

    public bool IsOn { get; set; }

    public void UseSprites(string[] names) => sprites = [.. names.Select(Sprites.Get).OfType<Sprite>()];

    public void Start(SceneObject from)
    {
        if (sprites == null) UseSprites(recipe.Sprites);
        IsOn = sprites!.Length > 0;
        age = -recipe.Delay;
        owed = 0;
        hasBurst = false;
        last = from.World.Translation;
        if (IsOn && recipe.Delay <= 0) Burst(from);
    }

    public void MoveOn(SceneObject from, float time)
    {
        if (!IsOn) return;
        float before = Math.Max(0, age);
        age += time;
        if (age < 0) return;
        if (!hasBurst) Burst(from);

        var place = from.World.Translation;
        float end = recipe.Loops ? float.MaxValue : recipe.Duration;
        owed += recipe.Rate * (Math.Min(age, end) - Math.Min(before, end)) + recipe.PerUnit * Vector2.Distance(last, place);
        int count = (int)owed;
        for (int i = 0; i < count; i++) Emit(from, Vector2.Lerp(last, place, (i + 1f) / count) - place);
        owed -= count;
        last = place;

        if (recipe.Loops && age >= recipe.Duration)
        {
            age -= recipe.Duration;
            Burst(from);
        }
        else if (age >= end || recipe is { Loops: false, Rate: 0, PerUnit: 0 }) IsOn = false;
    }

    void Burst(SceneObject from)
    {
        hasBurst = true;
        for (int i = 0; i < recipe.Burst; i++) Emit(from, Vector2.Zero);
    }

    void Emit(SceneObject from, Vector2 behind)
    {
        var (offset, outward) = Spot();
        float degrees = (recipe.Direction ?? outward) + CosmeticRandom.Range(-0.5f, 0.5f) * recipe.Spread;
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var speed = new Vector2(cos, sin) * recipe.Speed.Pick();
        float size = recipe.Size.Pick(), turn = 0;
        if (!recipe.IsAttached)
        {
            offset = from.ToWorld(offset) + behind;
            speed = from.DirectionToWorld(speed);
            size *= MathF.Abs(from.WorldScale.Y);
            turn = from.WorldRotation;
        }
        cloud.Add(new()
        {
            Place = offset,
            Speed = speed,
            Life = Math.Max(0.001f, recipe.Life.Pick()),
            Size = size,
            Rotation = recipe.Rotation.Pick() + turn,
            Spin = recipe.Spin.Pick(),
            Flip = recipe.Tumble == default ? 0 : CosmeticRandom.Range(0f, 1f),
            Tumble = recipe.Tumble.Pick(),
            Color = recipe.Colors[CosmeticRandom.Range(0, recipe.Colors.Length)],
            Sprite = sprites![CosmeticRandom.Range(0, sprites.Length)],
        });
    }

    /// <summary>A place in the shape, and the direction away from its middle.</summary>
    (Vector2 Offset, float Outward) Spot()
    {
        if (recipe.Shape == EmitShape.Point) return default;
        if (recipe.Shape == EmitShape.Box)
            return (recipe.Area * new Vector2(CosmeticRandom.Range(-1f, 1f), CosmeticRandom.Range(-1f, 1f)), 90);
        var inside = CosmeticRandom.InsideUnitDisc();
        if (recipe.Shape == EmitShape.Ring && inside != Vector2.Zero) inside = Vector2.Normalize(inside);
        return (inside * recipe.Area, MathF.Atan2(inside.Y, inside.X) * 180 / MathF.PI);
    }
}
