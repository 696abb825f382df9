using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Server.Maps;

/// <summary>
/// A set of levels in the level editor. The game uses the set without a name, except for levels with a time limit. If a level in this set
/// can't ship yet, it is saved as a draft, and the game keeps the last version that could.
/// </summary>
/// <param name="known">The content of each file when the editor last read or wrote it.</param>
/// <param name="texts">The names of all texts of the game.</param>
sealed class LevelSet(string levels, string name, Dictionary<string, string> known, Lazy<HashSet<string>> texts)
{
    readonly string root = name == "" ? levels : Path.Combine(levels, "sets", name);

    LevelFolder Drafts => new(LevelFile.DraftsIn(root), known);

    string HelpFile => Path.Combine(root, "defaults", "help.json");

    /// <summary>The settings that new levels of this set begin with, for helping players who fall behind.</summary>
    public DynamicBalanceDefault Help
    {
        get => File.Exists(HelpFile) ? Json.Read<DynamicBalanceDefault>(File.ReadAllText(HelpFile)) ?? new() : new();
        set => SafeFile.WriteText(HelpFile, Json.Write(value));
    }

    LevelFolder FolderOf(int type) => new(type == (int)MapType.Common ? root : Path.Combine(root, "timed"), known);

    bool Ships(int type) => name == "" && type == (int)MapType.Common;

    /// <summary>
    /// All levels of a type, for the editor. Drafts replace the game's versions. Also finishes a save that was interrupted.
    /// </summary>
    public List<GameJsonData> Load(int type)
    {
        var folder = FolderOf(type);
        var levels = folder.Load(isShown: true);
        if (Ships(type))
        {
            foreach (var (id, draft) in Drafts.Load(isShown: true))
            {
                folder.Forget(id, since: Drafts.WrittenAt(id));
                levels[id] = draft;
            }
            Ship();
        }
        return [.. levels.Values];
    }

    public List<DamagedLevel> Damaged(int type) => [.. FolderOf(type).Damaged, .. Ships(type) ? Drafts.Damaged : []];

    /// <summary>Saves a level. Returns notes for the person at the editor, one on each line.</summary>
    public string Save(GameJsonData level)
    {
        var folder = FolderOf(level.map_type);
        bool ships = Ships(level.map_type);
        var notes = new List<string>();
        if (((ships ? Drafts.Find(level.id) : null) ?? folder.Find(level.id)) is { } before)
        {
            // The editor doesn't know these two columns and sends 0, so the old values are kept.
            if (level.moves_b == 0) level.moves_b = before.moves_b;
            if (level.dynamic_rate == 0) level.dynamic_rate = before.dynamic_rate;
            if (level.moves_b > 0 && level.moves != before.moves)
                notes.Add($"Its second number of moves, for those whom a trial picks, stays {level.moves_b}: only its file can change that.");
        }
        var copies = folder.SetAside(level);
        if (ships) copies.AddRange(Drafts.SetAside(level));
        notes.AddRange(copies.Select(copy => $"Its file had something that the editor didn't show. That is kept as {copy}."));
        if (ships)
        {
            Drafts.Put(level);
            notes.AddRange(Ship(level.id));
        }
        else
        {
            folder.Put(level);
            if (FaultOf(level) is { } fault) notes.Add($"It can't be played yet: {fault}.");
        }
        return string.Join('\n', notes);
    }

    /// <summary>
    /// Moves finished drafts into the game. Begins with the lowest number, because a draft may depend on an earlier level. Returns notes
    /// for the person at the editor.
    /// </summary>
    List<string> Ship(int saved = 0)
    {
        var notes = new List<string>();
        var game = FolderOf((int)MapType.Common);
        foreach (var (id, draft) in Drafts.Load())
        {
            if (id != saved && game.Unseen(draft).Count > 0) continue;
            string? fault = FaultOf(draft) ?? GapBefore(id) ?? GapLeftBy(draft) ?? Move(draft, game);
            if (fault == null && id != saved) notes.Add($"Level {id} was waiting, and is in the game now too.");
            if (fault == null || id != saved) continue;
            string meanwhile = game.Numbers.Contains(id) ? " Until then the game has it as it was." : "";
            // The level may already be in the game, if only the deletion of an old file has failed.
            bool isThere = game.Find(id)?.ToJson() == draft.ToJson();
            notes.Add(isThere ? $"It is in the game, but: {fault}" : $"It isn't in the game yet: {fault.TrimEnd('.')}.{meanwhile}");
        }
        return notes;
    }

    /// <summary>Moves a draft into the game. If the disk refuses, the level stays a draft, and the reason is returned.</summary>
    string? Move(GameJsonData draft, LevelFolder game)
    {
        try
        {
            game.Put(draft);
            Drafts.Remove(draft.id);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return error.Message; }
    }

    /// <summary>Returns why the build would refuse a level, or null if the build accepts it.</summary>
    string? FaultOf(GameJsonData level)
    {
        try { ShippingCheck.Run(level); }
        catch (LevelFormatException error) { return error.Message.Replace($"level {level.id}: ", ""); }
        return ShippingCheck.MissingTexts(level, texts.Value.Contains).FirstOrDefault() is { } text ? $"there is no text {text}" : null;
    }

    /// <summary>
    /// Returns what the league would lack after this change of a level, or null if nothing. The league needs levels of each difficulty
    /// without lessons, so the last such level mustn't change.
    /// </summary>
    string? GapLeftBy(GameJsonData level)
    {
        var game = FolderOf((int)MapType.Common);
        if (game.Find(level.id) is not { } before || before.difficulty == level.difficulty && string.IsNullOrEmpty(level.tutorials)) return null;
        var levels = game.Load();
        int end = levels.Keys.Max();
        if (LeagueRounds.MissingFrom(levels.Values, end) != null) return null;
        levels[level.id] = level;
        return LeagueRounds.MissingFrom(levels.Values, end) is { } missing ? $"the league needs a {missing} level, and has no other" : null;
    }

    string? GapBefore(int id)
    {
        var numbers = FolderOf((int)MapType.Common).Numbers;
        return !numbers.Contains(id) && ShippingCheck.FirstMissing(id - 1, numbers.Contains) is { } missing ? $"there is no level {missing}" : null;
    }
}
