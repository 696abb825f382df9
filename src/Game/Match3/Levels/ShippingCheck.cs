namespace Module_3Match;

/// <summary>
/// Checks what a level needs before it can ship with the game. Used by the build, and by the server that stores what the editor
/// saves.
/// </summary>
public static class ShippingCheck
{
    const string Lesson = "Tutorial_";

    /// <summary>Throws a <see cref="LevelFormatException"/> that says what is missing.</summary>
    public static void Run(GameJsonData level)
    {
        var map = level.ConvertToData();
        if (map.moves < 1) throw Missing($"moves: there are {map.moves}, so it is lost before it begins");
        if (!map.generates.Exists(source => source.blocks.Count > 0)) throw Missing("generates: there is no source of new pieces yet");
        var goals = map.MakeMissions().ToList();
        foreach (var goal in goals)
        {
            if (goal.count == 0 && !GoalSupply.IsRaised(goal.block, goals.Select(other => other.block)))
                throw Missing($"missions: {BlockWords.NameOf(goal.block)} has no number yet");
            int most = GoalSupply.Most(goal.block, map);
            if (goal.count > most) throw Missing($"missions: {BlockWords.NameOf(goal.block)} {goal.count} can't be reached, there are {most}");
        }
        // Some blockers wait for pieces, and each piece can fill only one of them. A fuel bomb must be filled only if it is a goal.
        // A mower or a curtain must always be filled, because it keeps its cells until then.
        var left = new Dictionary<string, int>();
        foreach (var waiting in GoalSupply.BlocksOf(map).OfType<Blocker>())
        {
            if (waiting is not CollectingBlock && !goals.Exists(goal => goal.block.CollectKey == waiting.CollectKey)) continue;
            if (waiting.WaitsFor is not var (kind, count)) continue;
            int most = left.TryGetValue(kind.CollectKey, out int rest) ? rest : GoalSupply.Most(kind, map);
            if (count > most) throw Missing($"blocks: {BlockWords.NameOf(waiting)} waits for {count} of {BlockWords.NameOf(kind)}, there are {most} for it");
            left[kind.CollectKey] = most - count;
        }

        LevelFormatException Missing(string what) => new($"level {level.id}: {what}");
    }

    /// <summary>The names of texts that the level's lessons show, but that nobody has written yet.</summary>
    public static IEnumerable<string> MissingTexts(GameJsonData level, Func<string, bool> hasText) =>
        new MapData(level).tutorials.Where(step => !string.IsNullOrEmpty(step.text))
            .Select(step => Lesson + step.text).Where(term => !hasText(term));

    /// <summary>
    /// The first number that has no level; null if there is none up to the last. Players go from each level to the next, so
    /// none may be missing.
    /// </summary>
    public static int? FirstMissing(int last, Func<int, bool> hasLevel)
    {
        for (int id = 1; id <= last; id++)
            if (!hasLevel(id)) return id;
        return null;
    }
}
