using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A bomb that no hit harms. Each fuel tank that bursts fills it a little; once full, it hits the whole board.</summary>
public sealed class Block_FuelBomb : Blocker, IFuelBomb
{
    /// <summary>How many fuel tanks fill the bomb.</summary>
    public int bombCount = 12;
    int collectFuelCount;

    public override string BlockID => "O34";
    public override string Parameter => ParameterNumber.Text(bombCount);
    public override Block Clone() => new Block_FuelBomb { bombCount = bombCount };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool TakesHits => false;
    public override (Block Kind, int Count)? WaitsFor => (new Block_FuelTank(), bombCount);
    public override IReadOnlyList<Int2> InitialShape => Square;

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        collectFuelCount = 0;
        bombCount = ParameterNumber.Read(parameter) is > 0 and var read ? read : 12;
    }

    public override void SetShape(ResourceObject visual, Int2 pos) => visual.Animator?.SetNumber("Fuel", collectFuelCount / Math.Max(1f, bombCount));

    public override void OnNearCrush(CrushInfo info) { }
    public override bool IsHitBeside(Block_Normal? piece) => false;

    /// <summary>Does nothing, so that missiles never aim at the bomb: they can't harm it.</summary>
    public override void AddTargetWeight(BlockObject target) { }

    public void AddFuel()
    {
        collectFuelCount++;
        ShowShape();
        PlayState("Fill");
        if (collectFuelCount < bombCount)
        {
            PlayEffect("Fill");
            return;
        }
        var cell = obj!.slot!;
        obj.Run(Crush(new(null, nearCrush: false)));
        PlayEffect("Crush", cell);
        BoardBlast.Strike();
    }
}
