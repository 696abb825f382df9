using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A fuel tank: what it does not absorb of a hit goes on to the block below.</summary>
public sealed class Block_FuelTank : HitPointBlock
{
    public override string BlockID => "O33";
    public override Block Clone() => new Block_FuelTank { level = level };
    protected override string TouchSound => "";
    protected override bool IconByLevel => true;
    protected override int ReadLevel(string parameter) => parameter == "" ? 1 : ParameterNumber.Read(parameter);

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        PlayEffect("Crush");
        level = Math.Max(0, level - info.power);
        if (level >= 1)
        {
            ShowShape();
            yield break;
        }
        info.despawnDelay = 0;
        obj!.Run(base.Crush(info));
        if (BoardManager.Instance.GetBlocks(new("O34"), isSearchableCheck: true).FirstOrDefault()?.info is IFuelBomb bomb) bomb.AddFuel();
    }
}

/// <summary>What a destroyed fuel tank feeds.</summary>
public interface IFuelBomb { void AddFuel(); }
