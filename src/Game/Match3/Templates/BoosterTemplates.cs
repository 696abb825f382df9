using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>The boosters that a player uses during a level, such as the hammer. Their animations are timed to their hits.</summary>
static class BoosterTemplates
{
    const int AboveAll = 700;

    /// <summary>
    /// Seconds until the hammer strikes, seconds until the other boosters start, seconds from cell to cell, and the number of cells
    /// that a tool flies: out of sight also in a tall window.
    /// </summary>
    const float Blow = 0.42f, Start = 0.25f, Step = 0.045f, Way = 22;

    /// <summary>Seconds until a tool is over the first cell. The piece there bursts just then, a moment after it is hit.</summary>
    const float Arrival = Start + 0.1f;

    static readonly Clip swing = new("Swing", 0.8f)
    {
        Scale("Arm", (0, 0), (0.15f, 1.25f, Ease.OutBack), (0.55f, 1.25f), (0.7f, 0, Ease.InBack)),
        Rotate("Arm", (0, 0), (0.3f, -50), (Blow, 38, Ease.InCubic), (0.5f, 30), (0.7f, 30)),
        // The sound starts before the hit, because it begins with the tool moving through the air.
        Event(Blow - 0.13f, "booster_hammer"),
    };

    static readonly Clip flight = new("Flight")
    {
        MoveX("Tool", (0, -240), (0.1f, -260), (Arrival, 0, Ease.InQuad), (Arrival + Step * Way, Way * 64, Ease.Linear)),
        Event(Arrival - 0.19f, "booster_darts"),
    };

    static readonly Clip rise = new("Rise")
    {
        MoveY("Tool", (0, -240), (0.1f, -260), (Arrival, 0, Ease.InQuad), (Arrival + Step * Way, Way * 64, Ease.Linear)),
        Event(Start, "booster_roller"),
    };

    static readonly Clip whirl = new("Whirl", 1.2f)
    {
        Scale("Tool", (0, 0), (Start, 3, Ease.OutBack), (0.9f, 3), (1.2f, 0, Ease.InBack)),
        Rotate("Tool", (0, 0), (1.2f, -720)),
        Event(0, "booster_shuffle"),
    };

    public static void AddTo(ObjectContainer container)
    {
        Add(Booster.Type.Hammer, swing, () => new Hammer { delayTime = Blow }, Arm);
        Add(Booster.Type.Darts, flight, () => new Darts { delayTime = Start, effectDelay = Step, despawnDelay = 0.6f }, () => Tool(Sprites.Get("Icon_Dart"), 135));
        Add(Booster.Type.Roller, rise, () => new Roller { delayTime = Start, effectDelay = Step, despawnDelay = 0.6f }, () => Tool(Sprites.Get("Icon_Roller"), 0));
        Add(Booster.Type.Shuffler, whirl, () => new Shuffler { delayTime = Start, IsActivateByButton = true }, () => Tool(Sprites.Large("Icon_Shuffle", 290), 0));

        void Add(Booster.Type type, Clip clip, Func<Booster> make, Func<SceneObject> look) =>
            container.boosters[type] = new(type.ToString(), () => new SceneObject
            {
                Components = { make(), new Animator([clip]), new PlaySoundSoundKit() },
                Children = { look() },
            });
    }

    /// <summary>The hammer. It turns about the end of its handle, so that the head lands on the cell.</summary>
    static SceneObject Arm() => new("Arm")
    {
        Position = new(56, -42, 0),
        Children =
        {
            new SpriteRenderer("Icon_Hammer") { Position = new(-26, 30, 0), SortingOrder = AboveAll },
        },
    };

    static SceneObject Tool(Sprite? art, float turn) => new("Tool")
    {
        Children =
        {
            new SpriteRenderer(art) { Rotation = turn, Scale = new(1.15f), SortingOrder = AboveAll },
            new Particles(Recipes.Glitter with { Order = AboveAll - 1 }),
        },
    };
}
