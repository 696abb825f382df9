using System.Numerics;
using Velmorra.Engine;
using static Module_3Match.SlotObject.SlotState;

namespace Module_3Match;

/// <summary>A pond that nothing breaks. When the last frog has left the board, a new one leaps out of it.</summary>
public sealed class Block_ChocolatePond : Blocker
{
    const float LeapSeconds = 0.5f;

    static readonly BlockKey frog = new("O29");

    static readonly Int2[] aroundPivots =
        [(-1, -1), (-1, 0), (-1, 1), (-1, 2), (0, -1), (0, 2), (1, -1), (1, 2), (2, -1), (2, 0), (2, 1), (2, 2)];

    bool isSpawning;

    public override string BlockID => "O30";
    public override Block Clone() => new Block_ChocolatePond();
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool TakesHits => false;
    public override bool IsUnCrushable => true;
    public override IReadOnlyList<Int2> InitialShape => Square;
    public override int CountFor(string collectKey) => collectKey == frog.id ? int.MaxValue : 0;
    public override (BlockKey Key, int Count) GenerateAdvanceBlockIdInfo() => (frog, 1);

    public override void OnNearCrush(CrushInfo info) { }
    public override bool IsHitBeside(Block_Normal? piece) => false;

    public override void OnEnable()
    {
        base.OnEnable();
        isSpawning = false;
        InGameManager.Instance.AddCustomEvent(Block_ChocolateFrog.DespawnEvent, SpawnFrog);
    }

    void SpawnFrog(string parameter)
    {
        if (!isSpawning && IsOnBoard && !IsAnyBoardContainsFrog()) obj!.Run(SendFrog());
    }

    /// <summary>
    /// Sends a frog to a random cell beside the pond. If a shuffle, a swap or a colour bomb is using all of these cells, waits
    /// until one is free.
    /// </summary>
    IEnumerator<Wait> SendFrog()
    {
        isSpawning = true;
        var around = Around();
        while (around.Count > 0 && around.TrueForAll(IsHeld))
        {
            yield return Wait.NextFrame;
            around = Around();
        }
        around.RemoveAll(IsHeld);
        KTRandom.UniversalShuffle(around);
        if (around.Count > 0) yield return Wait.For(obj!.Run(ConvertToFrog(around[0], LeapSeconds)));
        isSpawning = false;

        static bool IsHeld(SlotObject cell) => cell.IsAnyTransforming();
    }

    List<SlotObject> Around()
    {
        var found = new List<SlotObject>(aroundPivots.Length);
        foreach (var offset in aroundPivots)
            if (BoardManager.Instance.GetSlot(obj!.slot!.index + offset) is { } cell && CanLand(cell)) found.Add(cell);
        return found;
    }

    static bool IsAnyBoardContainsFrog() => BoardManager.Instance.slotList.Exists(cell => cell.Blocks[Layer.Block]?.info?.BlockID == frog.id);

    /// <summary>Whether a frog can land in the cell. A frog sent into a gap would be lost, and the pond would send no other.</summary>
    static bool CanLand(SlotObject cell) => cell.info.IsBlockLocateable && cell.Blocks[Layer.Block]?.info is null or { IsCommonBlock: true };

    IEnumerator<Wait> ConvertToFrog(SlotObject slot, float effDelay)
    {
        slot.SetState(Transform);
        PlayEffect("Leap");
        PlayState("Crush");
        if (BoardManager.Instance.CreateEffect(slot.index, "FakeBlockFly", frog.ToString(), effDelay) is Effect_FakeBlockFly flight)
        {
            flight.Object.WorldPosition = obj!.Object.WorldPosition + new Vector3(Global.SlotOffset, Global.SlotOffset, 0) / 2;
            flight.target = slot.Object;
        }
        yield return Wait.Seconds(effDelay);
        // A piece that is being crushed or changed keeps the cell locked. The frog waits until the piece has unlocked it.
        while (slot.Blocks[Layer.Block] is { State: BlockObject.BlockState.Transform }) yield return Wait.NextFrame;
        if (slot.Blocks[Layer.Block] is { info: { } piece } there)
        {
            piece.OnHide(new(null));
            there.Delete(isActivateCollect: true);
        }
        BoardManager.Instance.CreateBlock(slot.index, frog);
        slot.SetState(Normal);
    }
}
