/*
 * Crushes a line of cells one after another, starting from its own. Initialize turns the parameter
 * into direction, colour and sprites. ActivateRoutine then starts a timed routine for each cell
 * that isn't a hole, and hands on the first paint found along the way.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>Drives from its cell to the board's edge and hits every cell on the way.</summary>
public sealed class LawnMowerActivate : Activate
{
    Direction direction;
    BlockColor color;
    public int power = 1;
    public float effectDelay, despawnDelay;

    /// <summary>Starts the mower. The parameter "L-B" means a blue mower that drives left.</summary>
    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        var parts = parameter.Split('-');
        // An unknown letter keeps the direction already set, and a missing second part keeps the
        // colour, but an unknown colour name throws.
        direction = parts[0] switch { "U" => Direction.Up, "D" => Direction.Down, "L" => Direction.Left, "R" => Direction.Right, _ => direction };
        color = parts.Length > 1 ? Enum.Parse<BlockColor>(parts[1]) : color;
        SetShape();
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    void SetShape()
    {
        var sprites = Get<SpriteAssistant>();
        sprites?.SetSprite(color.ToString(), 0);
        sprites?.SetSprite($"{color}-Cover", 1);
        Object.Rotation = direction switch { Direction.Down => 180, Direction.Left => 90, Direction.Right => -90, _ => 0 };
        // Turns the count against the mower so that it stays upright: at 90 degrees the text gets
        // -90.
        if (Object.Find("Count") is { } text) text.Rotation = direction is Direction.Down ? 180 : -Object.Rotation;
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        Get<Animator>()?.Play("Crush");
        yield return Run(Appear());
        Block? paint = null;
        var line = BoardManager.Instance.GetSlots(slot.index, direction);
        for (int i = 0; i < line.Count; i++)
        {
            if (line[i] is not { } cell) continue;
            paint ??= cell.AnySpreadBlock();
            // Holes still take up their step. With effectDelay 0.1 and despawnDelay 1, index 3 is
            // hit at 0.3 and has 0.7 left, so all cells share one end time.
            float reachedAfter = effectDelay * i;
            Run(CrushAfterEffDelay(cell, new(null, paint, reachedAfter, despawnDelay - reachedAfter,
                nearCrush: false, specialCrush: true, power: power)));
        }
        yield return Wait.Seconds(2);
        OnDespawn();
    }

    /// <summary>Hits a cell when the mower gets there. Until then the cell is locked.</summary>
    static IEnumerator<Wait> CrushAfterEffDelay(SlotObject slot, CrushInfo info)
    {
        slot.SetState(SlotObject.SlotState.Transform);
        if (info.effectDelay > 0) yield return Wait.Seconds(info.effectDelay);
        // The delay has been waited out here, so OnCrush must not get it again.
        info.effectDelay = 0;
        slot.SetState(SlotObject.SlotState.Normal);
        slot.info.OnCrush(info, forceSpread: true);
    }
}
