namespace Velmorra.Data;

/// <summary>Boosters, tickets, and items that are unlimited for a time.</summary>
public static partial class PlayerDataManager
{
    public static long GetItemCount(ItemType itemType) => Slot(itemType).item_value;

    /// <summary>Adds items. For the unlimited kinds the count is a number of seconds.</summary>
    public static void GainItem(ItemType itemType, int count, EarnedBy earnedBy, string atName, string atDetailName)
    {
        if (IsOnlyConsumeInBoard(itemType)) return;
        var slot = Slot(itemType);
        if (IsUnlimited(itemType)) AddTime(slot, count);
        else slot.item_value += count;
        PlayerNeeds.Reports.ItemEarned(itemType, earnedBy, count, atName, atDetailName);
        PlayEvent(EventType.ItemChanged);
    }

    /// <summary>Takes one item from the player. An item is free at the level that introduces it, and while it is unlimited.</summary>
    public static void ConsumeItem(ItemType itemType, ConsumeBy consumeBy)
    {
        if (!CanUseItem(itemType) || CheckPreBoosterUnlockLevel(itemType) || GetUnlimitedItemRemainSec(itemType) > 0) return;
        Slot(itemType).item_value--;
        PlayEvent(EventType.ItemChanged);
    }

    public static void SetItemCount(ItemType itemType, long count)
    {
        Slot(itemType).item_value = count;
        PlayEvent(EventType.ItemChanged);
    }

    public static bool CanUseItem(ItemType itemType) =>
        IsLevelLimitClearItem(itemType) && (GetUnlimitedItemRemainSec(itemType) > 0 || GetItemCount(itemType) > 0);

    /// <summary>Whether the player's level is high enough for the item.</summary>
    public static bool IsLevelLimitClearItem(ItemType itemType) =>
        SpecDataManager.Instance.GetItemData(itemType) is { } item && Level >= item.unlock_level;

    public static int GetLevelLimitClearItem(ItemType itemType) =>
        SpecDataManager.Instance.GetItemData(itemType)?.unlock_level ?? 0;

    /// <summary>Whether the player is at the level that introduces the item.</summary>
    public static bool CheckPreBoosterUnlockLevel(ItemType itemType) =>
        SpecDataManager.Instance.GetItemData(itemType)?.unlock_level == Level;

    /// <summary>Pieces that only exist on the board; nobody can own them.</summary>
    public static bool IsOnlyConsumeInBoard(ItemType itemType) => itemType is >= ItemType.IngameS2 and <= ItemType.IngameS4;

    /// <summary>
    /// Adds the missing entries of all items up to this one. Also fills gaps: item 16 is never uploaded, so
    /// records from the server lack it.
    /// </summary>
    static void IncreaseItemArray(ItemType itemType)
    {
        var items = Record.user_item_list;
        if (items is [{ item_id: 0 }, ..]) items.RemoveAt(0);
        int last = items.Count == 0 ? Math.Max((int)itemType, (int)ItemType.PreBoosterRainbowUnlimitedSec) : (int)itemType;
        for (int id = 1; id <= last; id++)
            if (!items.Exists(item => item.item_id == id)) items.Add(new(id, 0));
        items.Sort((a, b) => a.item_id.CompareTo(b.item_id));
    }

    /// <summary>
    /// The entry of an item in the record, which is added if it is missing. Called every second, so it
    /// allocates nothing if the entry exists.
    /// </summary>
    static UserItemData_Real Slot(ItemType itemType)
    {
        int id = (int)itemType;
        var items = Record.user_item_list;
        if (items.Count < id || items[id - 1].item_id != id) IncreaseItemArray(itemType);
        int at = 0;
        while (items[at].item_id != id) at++;
        return items[at];
    }
}
