namespace Velmorra.Data;

/// <summary>
/// What the player has earned or paid for and doesn't have yet. It stays in the player's record until it is handed out. This way
/// nothing is lost or given twice, whenever the program ends, and whether a login keeps the device's record or the server's.
/// </summary>
public static class Dues
{
    /// <summary>Whether this list has changes that aren't saved yet.</summary>
    internal static bool IsChanged { get; set; }

    static List<Due>? Entries => PlayerDataManager.userData?.user_due_list;

    /// <summary>All things of one type that the player still has to get, in the order in which they were added.</summary>
    public static List<T> Of<T>() where T : class => [.. (Entries ?? []).Select(static due => due.Open<T>()).OfType<T>()];

    /// <summary>Adds a thing that is due. Call this again after changing the thing, so that the change is saved.</summary>
    public static void Keep(object thing)
    {
        var entries = PlayerDataManager.userData!.user_due_list ??= [];
        if (!entries.Exists(due => due.Thing == thing)) entries.Add(new(thing));
        IsChanged = true;
    }

    /// <summary>Removes a thing from the list of what the player is owed.</summary>
    public static void Settle(object thing)
    {
        if (Entries?.RemoveAll(due => due.Thing == thing) > 0) IsChanged = true;
    }
}
