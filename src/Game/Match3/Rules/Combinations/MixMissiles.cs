using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Two helicopters: hit the cells around them, and then three helicopters fly off.</summary>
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

/// <summary>A helicopter and a rocket or bomb: the helicopter carries the other piece to its target.</summary>
public sealed class Mix_2x2Other : Mix
{
    protected override IEnumerator<Wait> ActivateRoutine()
    {
        yield return BoardManager.Instance.Run(Open());
        var other = PartnerOf<Block_2x2>();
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

/// <summary>The hit of a helicopter before it flies off: its cell and the four beside it, all with one crush id.</summary>
static class SquareHit
{
    static readonly Direction[] around = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];

    public static void Strike(SlotObject center, in CrushInfo hit)
    {
        center.info.OnCrush(hit);
        foreach (var way in around) center.connectedSlots[way]?.info.OnCrush(hit);
    }
}
