using System.Text.Json.Nodes;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// What was due to players in an early version, which stored it outside their records, in one list for all players of this device.
/// </summary>
static class EarlierDues
{
    const string Key = "Dues";

    sealed record Entry(string kind, int uid, JsonNode? content);

    /// <summary>
    /// Moves what is due to this player from the list of that early version into the record. The record then has to be saved in
    /// the same write as the shortened list. False if there was nothing to move.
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
