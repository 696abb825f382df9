using System.Text.Json.Nodes;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// Moves entries of <see cref="Dues"/> from an early version into the player's record. That version stored them in one list for
/// all players of this device.
/// </summary>
static class EarlierDues
{
    const string Key = "Dues";

    sealed record Entry(string kind, int uid, JsonNode? content);

    /// <summary>
    /// Moves this player's entries from the old list into the record. The record and the shortened list then have to be saved
    /// together. False if there was nothing to move.
    /// </summary>
    public static bool TakeOver(UserData player)
    {
        if (!Preferences.Has(Key)) return false;
        var all = SavedRecord.Read<List<Entry>>(Key);
        foreach (var own in all.FindAll(entry => entry.uid == player.uid)) (player.user_due_list ??= []).Add(new() { kind = own.kind, content = own.content });
        if (all.RemoveAll(entry => entry.uid == player.uid) == 0) return false;
        if (all.Count == 0) Preferences.Delete(Key);
        else Preferences.SetString(Key, Json.Write(all));
        return true;
    }
}
