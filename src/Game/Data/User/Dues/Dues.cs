using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// What the player has earned or paid for and doesn't have yet. It is kept on this device until it is paid, and reaches the
/// disk in one write with the player's record: whenever the program ends, a thing is either here or there.
/// </summary>
public static class Dues
{
    const string SaveKey = "Dues";

    static List<Due>? entries;

    /// <summary>Something here isn't on the disk yet.</summary>
    internal static bool IsChanged { get; private set; }

    static List<Due> Entries => entries ??= SavedRecord.Read<List<Due>>(SaveKey);

    /// <summary>What of a kind the present player still has to get, in the order in which it came.</summary>
    public static List<T> Of<T>() where T : class =>
        [.. Entries.Where(due => due.uid == PlayerDataManager.UserID && due.kind == typeof(T).Name).Select(Open<T>).OfType<T>()];

    /// <summary>Keeps something new, or what has changed in it.</summary>
    public static void Keep(object thing)
    {
        if (!Entries.Exists(due => due.Thing == thing)) Entries.Add(new() { kind = thing.GetType().Name, uid = PlayerDataManager.UserID, Thing = thing });
        IsChanged = true;
    }

    /// <summary>It is paid.</summary>
    public static void Settle(object thing)
    {
        if (Entries.RemoveAll(due => due.Thing == thing) > 0) IsChanged = true;
    }

    /// <summary>The player who began without a server has a number now, or goes on under another one.</summary>
    internal static void TakeNumber(int old, int uid)
    {
        foreach (var due in Entries.FindAll(due => due.uid == old && old != uid))
        {
            due.uid = uid;
            IsChanged = true;
        }
    }

    /// <summary>Only together with the player's record.</summary>
    internal static void Store()
    {
        if (!IsChanged) return;
        foreach (var due in Entries)
            if (due.Thing != null) due.content = Json.ToTree(due.Thing);
        Preferences.SetString(SaveKey, Json.Write(Entries));
        IsChanged = false;
    }

    /// <summary>What can't be read stays where it is: a later version may know it.</summary>
    static T? Open<T>(Due due) where T : class
    {
        if (due.Thing != null) return due.Thing as T;
        try
        {
            due.Thing = due.content?.Deserialize<T>(Json.Options);
        }
        catch (JsonException error)
        {
            Log.Once($"A {due.kind} that is due can't be read: {error.Message}");
        }
        return due.Thing as T;
    }

    internal static void Reset()
    {
        entries = null;
        IsChanged = false;
    }
}
