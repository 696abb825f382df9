/*
 * Checks the jobs of the episodes and the lines of three dialog tables against the enums and
 * tables that they name. Check runs the same job rules over job and, if it has rows, job_build,
 * and the same line rules over dialog, interaction and bts. The rules for a row form a chain that
 * ends at its first fault, so later links can rely on what earlier ones have ruled out.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Velmorra.Data;

namespace Velmorra.Tables;

/// <summary>Jobs can all be built, and every line has its text in both dialog tables.</summary>
static partial class StoryRules
{
    /// <summary>The record that an episode starts with; the first job waits for it alone.</summary>
    const int Start = -1;

    public static void Check(ResGetSpecAllData tables, Report report)
    {
        CheckJobs(tables, tables.job!, report, nameof(tables.job));
        // Only a running story test reads this table.
        if (tables.job_build!.Count > 0) CheckJobs(tables, tables.job_build, report, nameof(tables.job_build));
        CheckLines(tables, tables.dialog!, report, nameof(tables.dialog));
        CheckLines(tables, tables.interaction!, report, nameof(tables.interaction));
        CheckLines(tables, tables.bts!, report, nameof(tables.bts));

        // Lines find their text by id, so this keeps the key from naming another one.
        report.Each(tables.dialog_localization, "key", "is the id, as a text", row => row.key == row.id.ToString(CultureInfo.InvariantCulture));
        report.Each(tables.localization, "key", "a text has a key and its English form", row =>
            !string.IsNullOrEmpty(row.key) && !string.IsNullOrEmpty(row.en));
    }

    static void CheckJobs(ResGetSpecAllData tables, List<SpecEpisodeJobData> jobs, Report report, string table)
    {
        // Fills up row by row, so the result depends on the order of the jobs in the table. A prop
        // of another episode doesn't count.
        var built = new HashSet<(int Episode, int Prop)>();
        report.Each(jobs, row =>
        {
            // An empty column splits into one empty part, which is no number, so even a first job
            // has to name -1. After a row for prop 5, a job may wait for "5" or "-1,5", but "5,8"
            // is a fault until a row for 8 has come.
            bool isInOrder = (row.precede_build_id ?? "").Split(',').All(text =>
                int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int prop)
                && (prop == Start || built.Contains((row.episode_id, prop))));
            // Added after the test above, so a job can't wait for itself, and whatever else is
            // wrong with the row, so one fault doesn't put later rows out of order.
            built.Add((row.episode_id, row.prob_id));
            // A prob_variation of 2 needs two styles, such as "a,b", and 0 needs none. The last
            // job is the last row of its episode in the table, and has to leave reward_group_id at
            // 0.
            return !tables.episode!.Exists(episode => episode.id == row.episode_id) ? ("episode_id", $"there is no episode {row.episode_id}")
                : !Enum.GetNames<EpisodeJobType>().Contains(row.type) ? ("type", $"{row.type} is no kind of job")
                : !isInOrder ? ("precede_build_id", "names the props of earlier rows, or -1")
                : row.star <= 0 ? ("star", "a job costs stars")
                : (row.prob_variation_color ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Length != row.prob_variation
                    ? ("prob_variation_color", "names a style for each look")
                : row.reward_group_id != 0 && row == jobs.FindLast(job => job.episode_id == row.episode_id)
                    ? ("reward_group_id", "the last job leads to the box of the whole room")
                : null;
        }, table);
        report.Each(tables.episode, "id", row => $"the episode has no row in {table}", row => jobs.Exists(job => job.episode_id == row.id));
    }

    /// <summary>
    /// Moods and characters are lists, split at underscores. An empty list gives one empty name,
    /// which no enum holds, so it is a fault. There may be more moods than characters, but not
    /// fewer. The marker tests come last, when both tables are known to hold the key. The final one
    /// looks only at the first language, since by then all have the same markers.
    /// </summary>
    static void CheckLines(ResGetSpecAllData tables, List<SpecDialogData> lines, Report report, string table) => report.Each(lines, row =>
        !Enum.GetNames<DialogCharPos>().Contains(row.pos) ? ("pos", $"{row.pos} is no side")
        : !Enum.GetNames<SpeechType>().Contains(row.sb_type) ? ("sb_type", $"{row.sb_type} is no bubble")
        : !Enum.GetNames<DialogType>().Contains(row.dialog_type) ? ("dialog_type", $"{row.dialog_type} is no kind of line")
        : (row.cha_anim ?? "").Split('_').Except(Enum.GetNames<AnimationType>()).Any() ? ("cha_anim", $"{row.cha_anim} holds an unknown mood")
        : (row.cha_anim ?? "").Split('_').Length < (row.show_charcter_name ?? "").Split('_').Length ? ("cha_anim", "needs a mood for each character")
        : row.dialog_type != nameof(DialogType.Narration) && !Enum.GetNames<CharacterType>().Contains(row.talker_name) ? ("talker_name", $"{row.talker_name} is nobody")
        : (row.show_charcter_name ?? "").Split('_').Except([.. Enum.GetNames<CharacterType>(), "None"]).Any() ? ("show_charcter_name", $"{row.show_charcter_name} holds nobody")
        : row.key != 0 && !HasText(tables.dialog_localization!, row.key) ? ("key", $"text {row.key} is not in dialog_localization")
        : row.key != 0 && !HasText(tables.dialog_localization_ja_de!, row.key) ? ("key", $"text {row.key} is not in dialog_localization_ja_de")
        : Markers(tables, row).Distinct().Count() > 1 ? ("key", $"text {row.key} has other markers in another language")
        : Markers(tables, row).First().Split(' ').FirstOrDefault(marker => !IsMarker(marker)) is { } unknown ? ("text", $"{{{unknown}}} is no marker")
        : null, table);

    /// <summary>Those of a line, once for each language.</summary>
    static IEnumerable<string> Markers(ResGetSpecAllData tables, SpecDialogData row)
    {
        var (first, second) = (tables.dialog_localization!.Find(text => text.id == row.key), tables.dialog_localization_ja_de!.Find(text => text.id == row.key));
        // With key 0, the line's own text is the only one, so there is nothing to compare. A
        // missing form counts as a text without markers, and differs only if another form has
        // some.
        string?[] texts = row.key == 0 ? [row.text] : [first?.en, first?.kr, second?.ja, second?.de];
        // Order and repeats count: "{bg}Hi{init}" gives "bg init", which differs from "init bg".
        return texts.Select(text => string.Join(' ', Marker().Matches(text ?? "").Select(match => match.Groups[1].Value)));
    }

    /// <summary>
    /// The empty name has to pass, because a text without markers gives one empty part when it is
    /// split.
    /// </summary>
    static bool IsMarker(string name) => name is "" or "bg" or "image" or "imaEnd" or "init" or "prob_0" or "phone" or "phoneOk" or "phoneEnd" or "phoneExit" or "message" or "messageEnd";

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex Marker();

    static bool HasText(List<SpecLocalizingData> texts, int key) => texts.Exists(text => text.id == key);
}
