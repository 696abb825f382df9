using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A tank with fuel for the fuel bomb. The hit that breaks it goes on to the block below with its whole power.</summary>
public sealed class Block_FuelTank : HitPointBlock
{
    public override string BlockID => "O33";
    public override Block Clone() => new Block_FuelTank { level = level };
    protected override string TouchSound => "";
    protected override bool IconByLevel => true;
    protected override int ReadLevel(string parameter) => parameter == "" ? 1 : ParameterNumber.Read(parameter);

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        WearDown(info);
        if (level >= 1) yield break;
        // A bomb that has just gone off stays in the list for a moment. The fuel goes to the next bomb instead.
        var bombs = BoardManager.Instance.GetBlocks(new("O34"), isSearchableCheck: true);
        if (bombs.Find(bomb => bomb.info is { level: >= 1 })?.info is IFuelBomb fed) fed.AddFuel();
    }
}

/// <summary>A bomb that can get the fuel of a destroyed tank.</summary>
public interface IFuelBomb { void AddFuel(); }
