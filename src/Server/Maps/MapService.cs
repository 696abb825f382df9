/*
 * Answers the level editor's requests by finding the set of levels that the query names and
 * letting it read or write the files. A new LevelSet is made for each request, so what must
 * outlast a request is kept here and handed to each set. Disk and JSON errors become refusals that
 * carry the error's message.
 */
using System.Text.Json;
using Module_3Match;
using Velmorra.Engine.UI;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Maps;

/// <summary>Loads and saves levels for the level editor. Needs no login, because it serves only this machine.</summary>
sealed class MapService(string levels, string assets) : Service
{
    /// <summary>
    /// Shared by all sets, with file paths as keys. If it were lost between requests, a save would
    /// treat files already shown as unseen and copy them aside.
    /// </summary>
    readonly Dictionary<string, string> known = [];
    /// <summary>
    /// Read when a level's texts are first checked, then kept, so later checks don't see texts
    /// added since.
    /// </summary>
    readonly Lazy<HashSet<string>> texts = new(() => [.. Texts.Read(assets, Texts.Fallback).Keys]);

    public override void AddTo(Routes routes)
    {
        routes.AddOpen<ReqAllMapLoad>("tool/loadData", (packet, call) => OnDisk(() => SetOf(call).Load(packet.map_type)));
        routes.AddOpen<ReqAllMapLoad>("tool/loadDamaged", (packet, call) => OnDisk(() => SetOf(call).Damaged(packet.map_type)));
        routes.AddOpen<GameJsonData>("tool/saveData", (record, call) => OnDisk(() => Save(record, call)));
        routes.AddOpen<ReqBase>("tool/loadDynamicDefault", (_, call) => OnDisk(() => SetOf(call).Help));
        routes.AddOpen<DynamicBalanceDefault>("tool/saveDynamicDefault", (row, call) => OnDisk(() =>
        {
            SetOf(call).Help = row;
            return new PacketID { id = row.id };
        }));
    }

    /// <summary>Works on files, and reports errors to the person at the editor.</summary>
    static object OnDisk(Func<object> work)
    {
        try { return work(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            throw new Refusal(Refusal.Failed, error.Message);
        }
    }

    object Save(GameJsonData record, Call call)
    {
        if (record.id < 1) throw new Refusal(Refusal.Unreadable, "A level's number is 1 or more");
        return new PacketID { id = record.id, notes = SetOf(call).Save(record) };
    }

    LevelSet SetOf(Call call)
    {
        if (!call.IsLocal) throw new Refusal(Refusal.NotAllowed, "Levels are edited on this machine only");
        string prefix = call.Query["prefix"].ToString();
        // The name becomes a folder below "sets", so "easy-2" passes but "../x" is refused. An
        // empty name passes too, and selects the unnamed set.
        return prefix.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_') ? new(levels, prefix, known, texts)
            : throw new Refusal(Refusal.Unreadable, "The name of a set is made of letters, digits, \"-\" and \"_\"");
    }
}
