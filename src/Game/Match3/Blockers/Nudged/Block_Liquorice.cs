using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>A strip of liquorice over a line of cells. Wherever it is hit, it loses the cell at its far end.</summary>
public sealed class Block_Liquorice : Blocker
{
    public enum Direction { U, D, L, R }

    const float ShrinkSeconds = 0.5f, BiteSeconds = 0.3f;

    static readonly Int2[] steps = [(0, 1), (0, -1), (-1, 0), (1, 0)];
    static readonly float[] turns = [90, -90, 180, 0];

    public Direction direction;

    /// <summary>How many cells the strip covers when it's placed.</summary>
    public int size = 1;
    Int2[] shape = [(0, 0)];

    public override string BlockID => "O13";
    public override string Parameter => $"{direction}_{ParameterNumber.Text(size)}";
    public override Block Clone() => new Block_Liquorice { direction = direction, size = size };
    public override int GetMissionWeight() => size;
    public override bool IsAttactedAtSlot => true;
    public override bool IsDropable => false;
    public override bool IsSwapable => false;

    /// <summary>The covered cells, cached because the board asks for them all the time.</summary>
    public override IReadOnlyList<Int2> InitialShape
    {
        get
        {
            int cells = Math.Max(1, size);
            var step = steps[(int)direction];
            if (shape.Length != cells || shape[^1] != (cells - 1) * step) shape = [.. Enumerable.Range(0, cells).Select(i => i * step)];
            return shape;
        }
    }

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        if (parameter.Split('_') is not [var way, var cells, ..]) return;
        direction = Enum.TryParse(way, out Direction read) && Enum.IsDefined(read) ? read : Direction.U;
        size = Math.Max(1, ParameterNumber.Read(cells));
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.SpriteAssistant?.GetFirstSpriteRenderer() is not { } strip) return;
        Tweens.KillAll(strip);
        var step = steps[(int)direction];
        strip.Position = new Vector3(step.X, step.Y, 0) * (-Global.SlotOffset / 2f);
        strip.Rotation = turns[(int)direction];
        strip.Size = Length(size);
    }

    static Vector2 Length(int cells) => new(cells * Global.SlotOffset, Global.SlotOffset);

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        // Until the bite is over, the strip takes no other hits and the level doesn't end.
        var self = obj!;
        self.SetState(BlockObject.BlockState.Transform);
        info.effectDelay = 0;
        var end = ChildList.Count > 0 ? ChildList[^1] : self;
        if (end.slot is { } cell) PlayEffect("Crush", cell);
        Vibrate(info);
        self.resourceObject?.SpriteAssistant?.GetFirstSpriteRenderer()?.SizeTo(Length(ChildList.Count), ShrinkSeconds);
        yield return Wait.Seconds(BiteSeconds);

        if (end == self)
        {
            self.Run(base.Crush(info));
            yield break;
        }
        ChildList.Remove(end);
        end.Run(end.info!.Crush(info));
        self.SetState(BlockObject.BlockState.Normal);
    }
}
