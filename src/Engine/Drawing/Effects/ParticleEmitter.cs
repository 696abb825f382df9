using System.Numerics;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Drawing;

/// <summary>Creates the particles of an effect: decides when they appear, where, how fast they fly and what they look like.</summary>
sealed class ParticleEmitter(ParticleRecipe recipe, ParticleCloud cloud)
{
    Sprite[] sprites = [];
    float age, owed;
    bool hasBurst;

    /// <summary>
    /// The emitter's position in the last frame. Null in its first frame: an emitter may be moved into
    /// place after its start, and no particles should appear on that way.
    /// </summary>
    Vector2? lastPlace;

    public bool IsOn { get; set; }

    public void UseSprites(string[] names) => sprites = [.. names.Select(Sprites.Get).OfType<Sprite>()];

    public void Start(SceneObject from)
    {
        IsOn = sprites.Length > 0;
        age = -recipe.Delay;
        owed = 0;
        hasBurst = false;
        lastPlace = null;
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
        var last = lastPlace ?? place;
        float end = recipe.Loops ? float.MaxValue : recipe.Duration;
        owed += recipe.Rate * (Math.Min(age, end) - Math.Min(before, end)) + recipe.PerUnit * Vector2.Distance(last, place);
        int count = (int)owed;
        for (int i = 0; i < count; i++) Emit(from, CosmeticRandom.Range(0f, 1f), Vector2.Lerp(last, place, (i + 1f) / count) - place);
        owed -= count;
        lastPlace = place;

        if (recipe.Loops && age >= recipe.Duration)
        {
            age -= recipe.Duration;
            Burst(from);
        }
        else if (age >= end || recipe is { Loops: false, Rate: 0, PerUnit: 0 }) IsOn = false;
    }

    /// <summary>
    /// Creates many particles at once. Each gets its own part of the angle in which they fly off, so that they spread evenly.
    /// </summary>
    void Burst(SceneObject from)
    {
        hasBurst = true;
        for (int i = 0; i < recipe.Burst; i++) Emit(from, (i + CosmeticRandom.Range(0f, 1f)) / recipe.Burst, Vector2.Zero);
    }

    void Emit(SceneObject from, float fan, Vector2 behind)
    {
        float angle = float.DegreesToRadians(recipe.Direction + (fan - 0.5f) * recipe.Spread);
        var direction = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        var speed = direction * recipe.Speed.Pick();
        var offset = recipe.Area * recipe.Shape switch
        {
            EmitShape.Disc => direction * MathF.Sqrt(CosmeticRandom.Range(0f, 1f)),
            EmitShape.Ring => direction,
            EmitShape.Box => new(CosmeticRandom.Range(-1f, 1f), CosmeticRandom.Range(-1f, 1f)),
            _ => default,
        };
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
}
