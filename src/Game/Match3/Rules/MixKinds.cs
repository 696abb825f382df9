using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Two missile pieces: a hit around the cell and three missiles.</summary>
public sealed class Mix_2x22x2 : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        var paint = A.AnySpreadBlock() ?? B.AnySpreadBlock();
        var hit = new CrushInfo(null, paint, despawnDelay: 0.2f, nearCrush: false, specialCrush: true);
        DeletePieces();
        SquareHit.Strike(slot, hit);
        BoardManager.Instance.CreateEffect(slot.index, "2x2");
        for (int i = 0; i < 3; i++)
        {
            CreateActivate(Activates.Special_2x2, spread: paint);
            Haptics.Play(Haptic.Medium);
            yield return Wait.Seconds(0.1f);
        }
        SetStateTransform(false);
    }
}

/// <summary>A missile that carries the line or area piece to its target.</summary>
public sealed class Mix_2x2Other : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        var other = (A.Blocks[Layer.Block]?.info?.BlockID == "S2" ? B : A).Blocks[Layer.Block]?.info;
        var kind = (other?.BlockID + other?.Parameter) switch
        {
            "S3" => Activates.Special_2x2_3x3,
            "S1H" => Activates.Special_2x2_4x1H,
            "S1V" => Activates.Special_2x2_4x1V,
            _ => Activates.Special_2x2,
        };
        var hit = new CrushInfo(new Block_2x2(), slot.AnySpreadBlock(), despawnDelay: 0.2f, nearCrush: false, specialCrush: true);
        DeletePieces();
        SquareHit.Strike(slot, hit);
        BoardManager.Instance.CreateEffect(slot.index, "2x2");
        Haptics.Play(Haptic.Medium);
        CreateActivate(kind, "N", hit.spreadBlock);
        SetStateTransform(false);
    }
}

/// <summary>The hit of a missile piece: its cell and the four beside it, all with one id.</summary>
static class SquareHit
{
    static readonly Direction[] around = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];

    public static void Strike(SlotObject center, in CrushInfo hit)
    {
        center.info.OnCrush(hit);
        foreach (var way in around) center.connectedSlots[way]?.info.OnCrush(hit);
    }
}

/// <summary>Two area bombs: one of nine by nine cells.</summary>
public sealed class Mix_3x33x3 : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        DeletePieces();
        if (CreateActivate(Activates.Special_3x3_3x3) is AreaBreaker breaker)
        {
            if (breaker.effectDelay > 0) yield return Wait.Seconds(breaker.effectDelay);
            Haptics.Play(Haptic.Heavy);
            if (breaker.despawnDelay > 0) yield return Wait.Seconds(breaker.despawnDelay - breaker.effectDelay);
        }
        SetStateTransform(false);
    }
}

/// <summary>A combination that fires one activation and holds its cells for half a second.</summary>
public abstract class Mix_Lines(Activates kind) : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        DeletePieces();
        Haptics.Play(Haptic.Activation);
        CreateActivate(kind);
        yield return Wait.Seconds(0.5f);
        SetStateTransform(false);
    }
}

/// <summary>Area bomb and line: three rows and three columns.</summary>
public sealed class Mix_3x34x1() : Mix_Lines(Activates.Special_3x3_4x1);

/// <summary>Two lines: a row and a column.</summary>
public sealed class Mix_4x14x1() : Mix_Lines(Activates.Special_4x1_4x1);
