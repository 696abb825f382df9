using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A chest that turns the highest pieces into treats when it breaks. The player then has to bring the treats down.</summary>
public sealed class Block_BoneBox : LargeBlock
{
    const string Thrown = "O3";

    /// <summary>How many treats it throws.</summary>
    public int summon = 3;

    public override string BlockID => "O14";
    public override Block Clone() => new Block_BoneBox { level = level, summon = summon };
    public override int CountFor(string collectKey) => collectKey == Thrown ? summon : base.CountFor(collectKey);
    protected override string TouchSound => "";
    protected override bool IconByLevel => true;

    /// <summary>Takes hit points without reporting the damage. The broken chest keeps its cells while its treats fly.</summary>
    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        int damage = Math.Min(info.power, level);
        level -= damage;
        info.power -= damage;
        PlayEffect("Crush");
        PlayState("Crush");
        ShowShape();
        if (level >= 1) yield break;
        info.effectDelay = 0;
        info.despawnDelay = 0.6f;
        var thrower = BoardManager.Instance.CreateActivate(obj!.slot!.index, Activates.Common_BlockConvert_Normal_Top, ParameterNumber.Text(summon));
        if (thrower != null) thrower.Object.Position = new Vector3(Global.SlotOffset, Global.SlotOffset, 0) / 2;
        obj.Run(base.Crush(info));
    }

    /// <summary>Makes missiles aim at the chest if the chest or its treats are a goal.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (InGameManager.Instance.IsMissionBlock(this) || InGameManager.Instance.IsMissionBlock(new BlockKey(Thrown))) target.targetWeight += 1;
    }
}
