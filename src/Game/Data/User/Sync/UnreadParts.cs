using System.Collections;

namespace Velmorra.Data;

/// <summary>
/// The parts of a damaged record that couldn't be read, be it the device's or the server's. The next login takes them from the
/// other copy; until then the player goes on without them.
/// </summary>
public static class UnreadParts
{
    const string Items = nameof(UserData.user_item_list), DueThings = nameof(UserData.user_due_list);

    /// <param name="record">The record, with all that could be read.</param>
    /// <param name="places">The places that couldn't be read, as <see cref="Engine.Storage.DamagedJson"/> names them.</param>
    public static void Note(UserData record, List<string> places)
    {
        var parts = places.Select(static place => place.Split('.', '[')[1]).Distinct().Where(static part => part != nameof(UserData.unread_list)).ToList();
        // Each missing item is noted by itself. Later nobody can tell which items are missing, since asking for an item's count
        // adds an empty entry.
        if (parts.Remove(Items))
            parts.AddRange(Enum.GetValues<ItemType>().Select(static item => (int)item)
                .Except(record.user_item_list.Select(static item => item.item_id)).Select(static item => $"{Items}:{item}"));
        if (parts.Count > 0) record.unread_list = [.. (record.unread_list ?? []).Union(parts)];
    }

    /// <summary>Adds the missing parts from the other copy. What that copy lacks too stays missing.</summary>
    public static void Fill(UserData record, UserData other)
    {
        var missing = (record.unread_list ?? []).ToLookup(part => other.unread_list?.Contains(part) == true);
        foreach (string part in missing[false])
        {
            if (part.StartsWith(Items, StringComparison.Ordinal))
                FillItem(record.user_item_list, other.user_item_list.Find(item => $"{Items}:{item.item_id}" == part));
            else if (part != DueThings && typeof(UserData).GetField(part) is { } field)
                field.SetValue(record, Join(part, field.GetValue(record), field.GetValue(other)));
        }
        if (missing[false].Contains(DueThings)) FillDues(record, other);
        record.unread_list = missing[true].Any() ? [.. missing[true]] : null;
    }

    /// <summary>
    /// Adds what the player has earned in the other copy but not received yet. Skips wins that this record already counts.
    /// </summary>
    static void FillDues(UserData record, UserData other)
    {
        foreach (var due in (other.user_due_list ?? []).FindAll(static due => due.IsEarned))
        {
            bool isHad = due.Open<GameEndInfo>() is { isBooked: false } won && won.level < (won.isLeague ? record.league_gid : record.gid);
            if (!isHad && record.user_due_list?.Exists(due.IsSameAs) != true) (record.user_due_list ??= []).Add(due);
        }
    }

    static void FillItem(List<UserItemData_Real> items, UserItemData_Real? known)
    {
        if (known == null) return;
        if (items.Find(item => item.item_id == known.item_id) is not { } own) items.Add(known);
        else if (!PlayerDataManager.IsUnlimited((ItemType)own.item_id)) own.item_value += known.item_value;
        else if (own.item_value < known.item_value) (own.item_value, own.since, own.seen) = (known.item_value, known.since, known.seen);
    }

    /// <summary>
    /// Joins a part of the record with the same part of the other copy. Coins and stars are added up, since the player has
    /// started from 0 and earned more. Of other numbers the higher one counts, and a list gets the entries that it lacks.
    /// </summary>
    static object? Join(string part, object? own, object? known)
    {
        switch (own, known)
        {
            case (int count, int more) when part is nameof(UserData.coin) or nameof(UserData.star): return count + more;
            case (int or long, IComparable): return Comparer.Default.Compare(own, known) < 0 ? known : own;
            case (null, _): return known;
            case (IList entries, IList others):
                var keys = entries.OfType<ListedUserData>().Select(static entry => entry.GetDictionaryKeyValue()).ToHashSet();
                foreach (var entry in others.OfType<ListedUserData>().Where(entry => !keys.Contains(entry.GetDictionaryKeyValue()))) entries.Add(entry);
                return own;
            default: return own;
        }
    }
}
