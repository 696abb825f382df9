using Velmorra.Engine;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>The board of one level: its cells, its blocks by kind, its generators, and what works on it right now.</summary>
public sealed partial class BoardManager : SceneSingleton<BoardManager>, ILateUpdate
{
    public MapData map = null!;
    public ObjectContainer objects = null!;

    /// <summary>
    /// While true, touches and swaps are refused. Whoever sets it last decides, but it stays true as long as there are <see
    /// cref="inputHolders"/>.
    /// </summary>
    public bool isInputLock { get => isLocked || inputHolders.Count > 0; set => isLocked = value; }
    bool isLocked;

    /// <summary>
    /// Everything that keeps the player off the board for a while, like a colour bomb at work, a burning fuse or the pause.
    /// </summary>
    public readonly HashSet<object> inputHolders = [];

    /// <summary>Cells in creation order: from the top row down, each row from the left.</summary>
    public readonly OrderedDictionary<Int2, SlotObject> slots = [];
    public List<SlotObject> slotList = [];

    /// <summary>
    /// The blocks on the board by the id of their kind, in creation order; the ids in the order in which they first appeared.
    /// </summary>
    public readonly OrderedDictionary<string, List<BlockObject>> blocks = [];
    public readonly List<BlockGenerator> generators = [];
    public SceneObject? slotGroup;
    public SlotObject? firstSlot;
    public HashSet<Activate> workingActivates = [];
    public HashSet<Booster> workingBoosters = [];

    /// <summary>The frogs that still have to leap after a move, or are leaping. The level doesn't end before they are done.</summary>
    public readonly HashSet<Block_ChocolateFrog> leapers = [];

    /// <summary>The scene object in which the board is built.</summary>
    public SceneObject boardParent = null!;

    int ILateUpdate.LateOrder => LateOrder.DropSlots;

    public void LateUpdate() => DropSlots();

    void DropSlots()
    {
        for (int i = 0; i < slotList.Count; i++)
            if (slotList[i].State == SlotObject.SlotState.Normal) slotList[i].info.OnDrop();
    }

    /// <summary>Whether the board is at rest: no block falls, is about to fall, changes or waits for a match check.</summary>
    public bool IsBoardStable()
    {
        if (InGameManager.Instance.MatchAssistant is { delayMatchSlot.Count: > 0 }) return false;
        foreach (var cell in slotList)
        {
            if (cell.generator is { } generator && generator.IsRefillDue()) return false;
            if (!cell.IsStable() || cell.FindDropSlot() != null) return false;
        }
        return true;
    }
}
