using System.Globalization;

namespace Module_3Match;

/// <summary>
/// Whether a level helps players who fall behind: any rate above 0 turns the help on. The weights of six patterns of pieces, such
/// as AABA, and whether the level has settings of its own are only for the level editor.
/// </summary>
public sealed class DynamicBalanceInfo
{
    public int rate = 20;
    public float[] obsRate = [15, 0, 45, 0, 0, 40];
    public bool isOverride;

    public DynamicBalanceInfo() { }

    public DynamicBalanceInfo(DynamicBalanceDefault row)
    {
        rate = row.percent;
        obsRate = [row.AAAAA, row.AABAA, row.AAAA, row.AABA, row.ABAA, row.AAA];
    }

    /// <summary>
    /// Reads "20,15,0,45,0,0,40,X": the rate, the six weights, and O for the level's own settings or X for the game's. If the
    /// letter is missing, the last weight is read as the letter and lost.
    /// </summary>
    public DynamicBalanceInfo(string? text)
    {
        if (string.IsNullOrEmpty(text) || text.Contains(':')) return;
        var tokens = text.Split(',');
        if (tokens.Length > 8) throw new LevelFormatException($"dynamic_balance: \"{text}\" has too many weights");
        obsRate = new float[6];
        rate = int.TryParse(tokens[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int read) ? read : 0;
        for (int i = 1; i <= tokens.Length - 2; i++)
            obsRate[i - 1] = float.TryParse(tokens[i], NumberStyles.Float, CultureInfo.InvariantCulture, out float weight) ? weight : 0;
        isOverride = tokens.Length >= 2 && tokens[^1] == "O";
    }

    // Nothing in the game calls this yet.

    /// <summary>One of the six patterns, drawn by weight.</summary>
    public int GetRandomObsIndex()
    {
        float draw = KTRandom.GetUniversalRandomValue(0f, obsRate.Sum()), passed = 0;
        for (int i = 0; i < obsRate.Length; i++)
        {
            passed += obsRate[i];
            if (draw < passed) return i;
        }
        return obsRate.Length - 1;
    }
}

/// <summary>The settings with which new levels of a set begin, as the level editor's server stores them.</summary>
public sealed class DynamicBalanceDefault
{
    public int id = 1, percent, AAAAA = 1, AABAA = 1, AAAA = 1, AABA = 1, ABAA = 1, AAA = 1;
}
