/*
 * Gives the activates that AddTo registers the scene objects that show them. Dress runs inside the
 * template's factory, chooses a look by the type of the activate and hangs renderers, trails and
 * particles under the object that carries it. Information runs both ways: ranges and delays are
 * read from the activate so that the picture keeps pace with the hits, while sound ids and
 * references to renderers are written back into it. The factory must therefore set its numbers
 * before it calls Dress.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>What the player sees of all that acts on the board over time: rockets, bombs, helicopters, colour bombs, mowers.</summary>
static partial class ActivateTemplates
{
    /// <summary>
    /// Base sorting order of the looks built here. Parts stack on it by small offsets, up to 4 for
    /// the rotor of a missile.
    /// </summary>
    const int InFlight = 500;

    /// <summary>Seconds until the fire of a bomb reaches the cells. The player sees the fire before the blocks break.</summary>
    const float FireSpreads = 0.08f;

    static readonly Color exhaust = Color.Hex(0xffb43a, 0.9f);

    /// <summary>The width of a trail along its length: it narrows to half, while it fades.</summary>
    static readonly Curve slim = new((0, 1), (1, 0.5f));

    static SceneObject Dress(Activate activate)
    {
        // The mower leaves early because its object comes ready from BlockTemplates.Mower, and
        // DressMower adds the activate to that one.
        if (activate is LawnMowerActivate) return DressMower(activate);
        var thing = new SceneObject { Components = { activate } };
        switch (activate)
        {
            case GuidedMissile missile: DressMissile(thing, missile); break;
            case LineBreaker line: DressLine(thing, line); break;
            case AreaBreaker area: DressArea(thing, area); break;
            case BlockConverter: DressRainbow(thing); break;
            case BlockConverterFly: thing.Children.Add(EffectTemplates.FlyingLight(exhaust)); break;
        }
        return thing;
    }

    /// <summary>Builds the mower that drives off. A cap closes over its count.</summary>
    static SceneObject DressMower(Activate activate)
    {
        var mower = BlockTemplates.Mower(BlockTemplates.MowerDrive, InFlight);
        var cover = new SpriteRenderer { Name = "Cover", SortingOrder = InFlight + 2 };
        mower.Find("Body")!.Children.Add(cover);
        var sprites = mower.Get<SpriteAssistant>()!;
        // The assistant has to know the new renderer as well as its picture for each colour, which
        // is stored under "{color}-Cover".
        sprites.sr = [.. sprites.sr, cover];
        foreach (var color in Enum.GetNames<BlockColor>()) sprites.sprites[$"{color}-Cover"] = Sprites.Get($"LawnMower_{color}_Cover");
        activate.createSoundId = "ob_lawn_mower_drive";
        mower.Components.Add(activate);
        return mower;
    }

    /// <summary>Adds a rocket for each line that is cleared, as fast as the hits.</summary>
    static void DressLine(SceneObject thing, LineBreaker line)
    {
        // A thickness of 1 gives only i = 0. A thickness of 2 gives -1, 0 and 1, so a cross of
        // four ways sends off twelve rockets.
        foreach (var way in line.direction)
            for (int i = 1 - line.thickAmount; i < line.thickAmount; i++)
                thing.Children.Add(Rocket(way, i, line.effectDelay));
        // A row or a column has two ways and sounds like one shot, whatever its thickness. Four
        // ways sound like a cross, or like the bomb combination if thicker than 1.
        line.createSoundId = line.direction.Count < 3 ? "rocket_fire" : line.thickAmount > 1 ? "rocket_bomb_combo" : "rocket_cross";
    }

    static SceneObject Rocket(Direction way, int side, float secondsPerCell) => new("Rocket")
    {
        Components = { new RocketFlight(way, side, secondsPerCell) },
        Children =
        {
            new TrailRenderer("Fx_Beam") { Width = 88, Life = 0.3f, WidthAlong = slim, SortingOrder = InFlight, Color = exhaust },
            new TrailRenderer("Fx_Beam") { Width = 30, Life = 0.2f, SortingOrder = InFlight },
            new SpriteRenderer("S1H_Body") { SortingOrder = InFlight + 2, Scale = new(1.2f) },
            new SpriteRenderer("S1H_Flame") { SortingOrder = InFlight + 1, Scale = new(1.2f) },
            new Particles(Recipes.Glitter with { Order = InFlight }),
        },
    };

    static void DressArea(SceneObject thing, AreaBreaker area)
    {
        // Only xRange is read, so the look relies on yRange being equal. (-2, 2) gives reach 2 and
        // aside 0; (-1, 2) gives reach 1.5 and moves the blast half a cell along both axes, to the
        // middle of a two by two block.
        float reach = (area.xRange.Y - area.xRange.X) / 2f, aside = (area.xRange.Y + area.xRange.X) / 2f * Global.SlotOffset;
        // A delay of 0.25 starts the fire at 0.17; a delay of 0.06 is shorter than FireSpreads and
        // is held at 0.
        float goesOff = Math.Max(0, area.effectDelay - FireSpreads);
        var blast = new Particles(BlastRecipe.Make(reach, goesOff)) { Position = new(aside, aside, 0), SortingOrder = InFlight };
        thing.Children.Add(blast);
        area.activeList.Add(blast);
        // The swelling bomb has its sound in its clip, so none is set for it here. A smaller blast
        // keeps a sound that its factory chose, as AroundSquare does.
        if (reach > 2) thing.Children.Add(Swelling(goesOff));
        else if (area.createSoundId == "") area.createSoundId = "bomb_explode";
    }

    /// <summary>The giant bomb that two combined bombs become for a moment, before it goes off.</summary>
    static SceneObject Swelling(float seconds) => new SpriteRenderer("S3")
    {
        SortingOrder = InFlight,
        Components =
        {
            new Animator([new Clip("Swell", seconds + 0.02f)
            {
                // With 0.17 seconds the bomb reaches 2.6 at about 0.12 and 3 at 0.17, when the
                // sound event fires. The last 0.02 seconds of the clip are for fading out.
                Scale("", (0, 1.2f), (seconds * 0.7f, 2.6f, Ease.OutBack), (seconds, 3)),
                Rotate("", (0, 0), (seconds * 0.5f, -6), (seconds * 0.75f, 7), (seconds, -8)),
                Fade("", (0, 1), (seconds, 1), (seconds + 0.02f, 0)),
                Event(seconds, "bomb_explode_big"),
            }]),
            new PlaySoundSoundKit(),
        },
    };

    /// <summary>Adds the enlarged ball of the colour bomb, which turns while it throws its rays.</summary>
    static void DressRainbow(SceneObject thing)
    {
        thing.Children.Add(new SpriteRenderer("S4_Glow") { SortingOrder = InFlight, Scale = new(1.5f) });
        // Only the wheel spins. Glow and shade stand still, so the shading does not turn with the
        // ball.
        thing.Children.Add(new SpriteRenderer("S4_Wheel") { SortingOrder = InFlight + 1, Scale = new(1.15f), Components = { new Spinning(540) } });
        thing.Children.Add(new SpriteRenderer("S4_Shade") { SortingOrder = InFlight + 2, Scale = new(1.15f) });
    }

    static void DressMissile(SceneObject thing, GuidedMissile missile)
    {
        // Shadow, rotor and trail are also stored in the missile's own fields, so they must be the
        // same objects that become children here.
        missile.shadow = new SpriteRenderer("Piece_Shadow") { Name = "Shadow", SortingOrder = InFlight };
        missile.rotateTarget = new SpriteRenderer("S2_RotorSpin") { Name = "Rotor", SortingOrder = InFlight + 4 };
        thing.Children.Add(missile.shadow);
        thing.Children.Add(missile.trail = new TrailRenderer("Fx_Trail") { Width = 20, Life = 0.3f, SortingOrder = InFlight + 1, Alpha = 0.7f });
        thing.Children.Add(new SpriteRenderer("S2_Body") { Name = "Body", SortingOrder = InFlight + 2 });
        thing.Children.Add(missile.rotateTarget);
        if (Carried(missile.crushAfterActivateKey) is not { } art) return;
        var load = new Skeleton { SortingOrder = InFlight + 3, InitialSkin = art, Data = SkeletonData.Get("Load") };
        load.Components.Add(new BalanceWeight(thing, load));
        thing.Children.Add(load);
    }

    /// <summary>
    /// Gives the skin of the load for the key of what the missile sets off. An unknown key gives
    /// null and the helicopter flies without a visible load, so a new load needs an entry here.
    /// </summary>
    static string? Carried(string key) => key switch { "A-3x3" => "S3", "A-4x1H" => "S1H", "A-4x1V" => "S1V", _ => null };
}
