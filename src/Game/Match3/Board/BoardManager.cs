using Velmorra.Engine;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>The board of one level: its cells, its blocks by kind, its generators, and what works on it right now.</summary>
public sealed partial class BoardManager : SceneSingleton<BoardManager>, ILateUpdate
{
    public MapData map = null!;
    public ObjectContainer objects = null!;

    /// <summary>While set, touches and swaps are refused. The last writer wins, but nobody opens it while something holds it.</summary>
    public bool isInputLock { get => isLocked || inputHolders.Count > 0; set => isLocked = value; }
    bool isLocked;

    /// <summary>The colour bombs at work, and the time bombs whose fuse burns.</summary>
    public readonly HashSet<object> inputHolders = [];

    /// <summary>Cells in creation order: from the top row down, each row from the left.</summary>
    public readonly OrderedDictionary<Int2, SlotObject> slots = [];
    public List<SlotObject> slotList = [];

    /// <summary>The block objects on the board by kind id, in creation order; ids in the order first seen.</summary>
    public readonly OrderedDictionary<string, List<BlockObject>> blocks = [];
    public readonly List<BlockGenerator> generators = [];
    public SceneObject? slotGroup;
    public SlotObject? firstSlot;
    public HashSet<Activate> workingActivates = [];
    public HashSet<Booster> workingBoosters = [];

    /// <summary>The frogs that still have to leap after a move.</summary>
    public readonly HashSet<Block_ChocolateFrog> leapers = [];

    /// <summary>Where the cells hang.</summary>
    public SceneObject boardParent = null!;

    int ILateUpdate.LateOrder => LateOrder.DropSlots;

    public void LateUpdate() => DropSlots();

    void DropSlots()
    {
        for (int i = 0; i < slotList.Count; i++)
            if (slotList[i].State == SlotObject.SlotState.Normal) slotList[i].info.OnDrop();
    }

    /// <summary>Nothing falls, is about to, changes or waits for a match check.</summary>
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
