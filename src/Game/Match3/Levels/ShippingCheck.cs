namespace Module_3Match;

/// <summary>What a level needs before the game can have it. The build asks here, and so does whoever keeps what the editor saves.</summary>
public static class ShippingCheck
{
    const string Lesson = "Tutorial_";

    /// <summary>Throws a <see cref="LevelFormatException"/> that says what is missing.</summary>
    public static void Run(GameJsonData level)
    {
        level.ConvertToData();
        if (level.moves < 1) throw new LevelFormatException($"level {level.id}: moves: there are {level.moves}, so it is lost before it begins");
    }

    /// <summary>What its lessons say, but nobody has written yet.</summary>
    public static IEnumerable<string> MissingTexts(GameJsonData level, Func<string, bool> hasText) =>
        new MapData(level).tutorials.Where(step => !string.IsNullOrEmpty(step.text)).Select(step => Lesson + step.text).Where(term => !hasText(term));

    /// <summary>Players go from each level to the next.</summary>
    public static int? FirstMissing(int last, Func<int, bool> hasLevel)
    {
        for (int id = 1; id <= last; id++)
            if (!hasLevel(id)) return id;
        return null;
    }
}
