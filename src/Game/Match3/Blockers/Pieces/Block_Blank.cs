namespace Module_3Match;

/// <summary>Stands in a level for a cell that starts empty: once placed it removes itself.</summary>
public sealed class Block_Blank : Block
{
    public override string BlockID => "X";
    public override Layer Layer => Layer.Block;
    public override Block Clone() => new Block_Blank();
    public override bool IsDropable => false;
    public override int MaptoolOrder => -2;
    public override bool IsHideFromMissionRegister => true;

    public override void OnEnable()
    {
        obj!.slot?.RemoveBlock(obj);
        obj.OnDespawn();
    }
}
