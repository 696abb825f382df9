namespace Velmorra.Data;

/// <summary>
/// What the player has earned or paid for and doesn't have yet. It is a part of the player's record until it is paid: whenever
/// the program ends, and whichever of two records counts, a thing is either here or there.
/// </summary>
public static class Dues
{
    /// <summary>Something here isn't on the disk yet.</summary>
    internal static bool IsChanged { get; set; }

    static List<Due>? Entries => PlayerDataManager.userData?.user_due_list;

    /// <summary>What of a kind the player still has to get, in the order in which it came.</summary>
    public static List<T> Of<T>() where T : class => [.. (Entries ?? []).Select(static due => due.Open<T>()).OfType<T>()];

    /// <summary>Keeps something new, or what has changed in it.</summary>
    public static void Keep(object thing)
    {
        var entries = PlayerDataManager.userData!.user_due_list ??= [];
        if (!entries.Exists(due => due.Thing == thing)) entries.Add(new(thing));
        IsChanged = true;
    }

    /// <summary>It is paid.</summary>
    public static void Settle(object thing)
    {
        if (Entries?.RemoveAll(due => due.Thing == thing) > 0) IsChanged = true;
    }
}
