using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>What the rules ask a cell. Most answers come from the top block.</summary>
public sealed partial class SlotObject
{
    public bool IsSearchable() => Blocks.Top?.info?.IsSearchable == true;
    public bool IsCrushableOnUserInput() => Blocks.Top?.info?.IsCrushOnUserInput == true;
    public bool IsConvertable() => Blocks.Top?.info?.IsConvertable == true;
    public bool IsSlotEmpty() => Blocks.Exists.Count == 0;
    public bool IsAnyTransforming() => state == SlotState.Transform;
    public bool IsStable() => state == SlotState.Normal && AllBlocksAtRest();

    public bool IsSwapable()
    {
        if (Blocks.Top?.info is { IsSwapable: false } || !AllBlocksAtRest() || !info.IsSwapable) return false;
        return IsSearchable() || Blocks.NonAttached.Count == 0;
    }

    /// <summary>Shakes the top block, to show that nothing can be done here. A block that covers several cells shakes as a whole.</summary>
    public void SayNo()
    {
        Audio.Play("block_nonSwapAble");
        Haptics.Play(Haptic.Rigid);
        (Blocks.Top is { info: Block_Child { parent: { } owner } } ? owner : Blocks.Top)?.ShakeHead();
    }

    public Block? AnySpreadBlock()
    {
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
            if (Blocks[layer]?.info is { IsSpread: true } spread) return spread;
        return null;
    }

    /// <summary>Whether the cell is painted.</summary>
    public bool ExistSpread() => Blocks[Layer.Floor]?.info?.IsSpread == true;

    /// <summary>Whether paint could lie here: no blocker or cover is in the way.</summary>
    public bool IsSpreadable() => Blocks[Layer.Block]?.info?.IsCommonBlock != false && Blocks[Layer.Overlay] == null;

    internal bool AllBlocksAtRest()
    {
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
            if (Blocks[layer] is { State: not BlockObject.BlockState.Normal }) return false;
        return true;
    }
}
