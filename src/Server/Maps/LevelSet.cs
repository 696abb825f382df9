using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Server.Maps;

/// <summary>
/// One set of levels. Only those without a name and a time limit lie where the game takes them from. What can't ship yet waits
/// below them as a draft, and the game keeps the last version that could.
/// </summary>
/// <param name="known">What each file said when the editor last read or wrote it.</param>
/// <param name="texts">The names of all texts of the game.</param>
sealed class LevelSet(string levels, string name, Dictionary<string, string> known, Lazy<HashSet<string>> texts)
{
    readonly string root = name == "" ? levels : Path.Combine(levels, "sets", name);

    LevelFolder Drafts => new(LevelFile.DraftsIn(root), known);

    string HelpFile => Path.Combine(root, "defaults", "help.json");

    /// <summary>What its levels begin with to help players who fall behind.</summary>
    public DynamicBalanceDefault Help
    {
        get => File.Exists(HelpFile) ? Json.Read<DynamicBalanceDefault>(File.ReadAllText(HelpFile)) ?? new() : new();
        set => SafeFile.WriteText(HelpFile, Json.Write(value));
    }

    LevelFolder FolderOf(int type) => new(type == (int)MapType.Common ? root : Path.Combine(root, "timed"), known);

    bool Ships(int type) => name == "" && type == (int)MapType.Common;

    /// <summary>Drafts come in place of what the game has. A save that was cut short is finished.</summary>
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

    /// <summary>Gives what the editor has to know about it, a line each.</summary>
    public string Save(GameJsonData level)
    {
        var folder = FolderOf(level.map_type);
        bool ships = Ships(level.map_type);
        var notes = new List<string>();
        if (((ships ? Drafts.Find(level.id) : null) ?? folder.Find(level.id)) is { } before)
        {
            // The editor doesn't know these two.
            if (level.moves_b == 0) level.moves_b = before.moves_b;
            if (level.dynamic_rate == 0) level.dynamic_rate = before.dynamic_rate;
            if (level.moves_b > 0 && level.moves != before.moves)
                notes.Add($"Its second number of moves, for those whom a trial picks, stays {level.moves_b}: only its file can change that.");
        }
        var copies = folder.SetAside(level);
        if (ships) copies.AddRange(Drafts.SetAside(level));
        notes.AddRange(copies.Select(copy => $"Somebody else had written it too. That is kept as {copy}."));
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

    /// <summary>Each draft that is done joins the game, from the lowest number up: one may have waited for another.</summary>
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
            // The disk may have refused only to let go of the old file.
            bool isThere = game.Find(id)?.ToJson() == draft.ToJson();
            notes.Add(isThere ? $"It is in the game, but: {fault}" : $"It isn't in the game yet: {fault.TrimEnd('.')}.{meanwhile}");
        }
        return notes;
    }

    /// <summary>What the disk refuses stays a draft. Gives the reason.</summary>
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

    /// <summary>What the build would refuse.</summary>
    string? FaultOf(GameJsonData level)
    {
        try { ShippingCheck.Run(level); }
        catch (LevelFormatException error) { return error.Message.Replace($"level {level.id}: ", ""); }
        return ShippingCheck.MissingTexts(level, texts.Value.Contains).FirstOrDefault() is { } text ? $"there is no text {text}" : null;
    }

    /// <summary>The league draws levels of each difficulty, without lessons. The last one of a kind can't become another.</summary>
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
