using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>
/// The templates of all that acts on the board over time, such as a rocket's line or a bomb's area, with their numbers:
/// reach, pace, what a helicopter carries.
/// </summary>
static partial class ActivateTemplates
{
    /// <summary>Seconds from one cell of a line to the next. The longest line of a board takes well under a second.</summary>
    const float LineStep = 0.045f;

    static readonly Direction[] row = [Direction.Left, Direction.Right], column = [Direction.Up, Direction.Down];

    public static void AddTo(ObjectContainer container)
    {
        Add(Activates.Block_2x2_Crush, 4, () => new CardinalBreaker());
        Add(Activates.Block_BombSwitch_Crush, 1, () => AroundSquare(1));
        Add(Activates.Block_LawnMower_Crush, 1, () => new LawnMowerActivate { effectDelay = 0.06f, despawnDelay = 0.6f });
        Add(Activates.Special_2x2, 8, () => Missile(""));
        Add(Activates.Special_2x2_3x3, 1, () => Missile("A-3x3"));
        Add(Activates.Special_2x2_4x1H, 1, () => Missile("A-4x1H"));
        Add(Activates.Special_2x2_4x1V, 1, () => Missile("A-4x1V"));
        Add(Activates.Special_4x1H, 6, () => Line(1, "S1:H", row));
        Add(Activates.Special_4x1V, 6, () => Line(1, "S1:V", column));
        Add(Activates.Special_4x1_4x1, 1, () => Line(1, "S1:H", [.. row, .. column]));
        Add(Activates.Special_3x3_4x1, 1, () => Line(2, "S1:H", [.. row, .. column]));
        Add(Activates.Special_3x3, 6, () => Area(2));
        Add(Activates.Special_3x3_3x3, 1, () => Area(4));
        Add(Activates.Special_5x1, 2, () => new BlockConverter { effectDelay = 0.25f, despawnDelay = 0.25f });
        Add(Activates.Common_BlockConvert_Normal_Top, 1, () => new BlockConverterTopLine { convertTo = new("O3"), effectDelay = 0.6f });
        Add(Activates.Common_BlockConvert_Normal_All, 1, () => new BlockConverterAnywhere { effectDelay = 0.6f });
        Add(Activates.Vexa_BlockConvert_BonusSystem, 0, () => new BlockConverterFly { unitTime = 0.1f });
        Add(Activates.Common_BlockConvert_Param_StageEnd, 1, () => new BlockConverterStageEnd());

        void Add(Activates kind, int count, Func<Activate> make) =>
            container.activates[kind] = new(new(kind.ToString(), () => Dress(make())), count);
    }

    static LineBreaker Line(int thickness, string key, Direction[] ways) =>
        new() { thickAmount = thickness, direction = [.. ways], effectDelay = LineStep, crushBlockKey = BlockKey.Parse(key) };

    /// <summary>Makes a breaker that hits a square. The square reaches <paramref name="reach"/> cells to each side.</summary>
    static AreaBreaker Area(int reach) =>
        new() { xRange = (-reach, reach), yRange = (-reach, reach), effectDelay = reach > 2 ? 0.25f : 0.06f, despawnDelay = 0.7f, crushBlockKey = new("S3") };

    /// <summary>Hits the area around a block of two by two cells, whose own cell is the lower left one.</summary>
    static AreaBreaker AroundSquare(int reach)
    {
        var area = Area(reach);
        area.xRange = area.yRange = (-reach, reach + 1);
        area.createSoundId = "ob_bomb_switch_2";
        return area;
    }

    static readonly Curve missileScale = new((0, 1), (0.25f, 1.45f), (0.75f, 1.45f), (1, 0.9f));
    static readonly Curve missilePace = new((0, 0), (0.25f, 0.12f), (0.7f, 0.62f), (1, 1));

    static GuidedMissile Missile(string carried) => new()
    {
        originScaleCurve = missileScale,
        speedCurve = missilePace,
        crushAfterActivateKey = carried,
        degreeRange = new(10, 30),
        rotateSpeed = 12,
        unitTime = 0.12f,
    };
}
