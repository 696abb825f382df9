using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>The rocket, a special piece: clears its row or column.</summary>
public sealed class Block_4x1 : SpecialBlock
{
    public enum Type { H, V }

    public Type type;

    public override string BlockID => "S1";
    public override string Parameter => type == Type.H ? "H" : "V";
    public override Block Clone() => new Block_4x1 { type = type };

    public override bool IsEqualBlock(Block? other) => base.IsEqualBlock(other) && other!.Parameter == Parameter;
    public override bool IsEqualBlock(BlockKey other) => base.IsEqualBlock(other) && other.parameter == Parameter;
    public override Sprite? GetMaptoolIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite(Parameter);

    /// <summary>Reads the direction. If the text names none, each new rocket gets a random one.</summary>
    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        type = parameter switch { "H" => Type.H, "V" => Type.V, _ => (Type)KTRandom.GetUniversalRandomValue(0, 2) };
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        var data = SkeletonData.Get(type == Type.H ? "S1H" : "S1V");
        if (visual.Skeleton is not { } skeleton || skeleton.Data == data) return;
        skeleton.Data = data;
        skeleton.Get<SkeletonInitializer>()?.Play();
    }

    /// <summary>Clears the line. Until that is done, the rocket stays hidden in its cell and keeps the cell locked.</summary>
    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (obj is not { slot: { } cell } self) yield break;
        self.SetState(BlockObject.BlockState.Transform);
        level = 0;
        cell.SetState(SlotObject.SlotState.Transform);
        self.Hide();
        var kind = type == Type.H ? Activates.Special_4x1H : Activates.Special_4x1V;
        var line = BoardManager.Instance.CreateActivate(cell.index, kind, "N", 0, SpreadKey(info)) as LineBreaker;
        Haptics.Play(Haptic.Activation);
        if (line is { despawnDelay: > 0 }) yield return Wait.Seconds(line.despawnDelay);
        cell.SetState(SlotObject.SlotState.Normal);
        self.Delete(isActivateCollect: true);
    }
}
