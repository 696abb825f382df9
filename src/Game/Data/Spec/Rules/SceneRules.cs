/*
 * Groups the dialog rows into scenes by group_id and step, and looks for faults that show only
 * when the lines of a scene are seen together or against the jobs of its episode. Check collects
 * the faults of all scenes first and then reports at most one for each row. FaultsOf picks the
 * checks that apply to a scene. StoryRules runs this only while the report is clean, after
 * LineRules has passed each line.
 */
namespace Velmorra.Data;

/// <summary>
/// Checks the scenes of the story. Whatever the player does, the game must find each scene, play it to its end, and show
/// everything in it.
/// </summary>
sealed class SceneRules(ResGetSpecAllData tables, LineRules lines)
{
    /// <summary>
    /// Intro and Ending are values of prob_id that name no prop, so Place doesn't look for a job
    /// that builds them.
    /// </summary>
    const int Intro = -1, Ending = 100, MostAnswers = 3;

    public void Check(TableReport report)
    {
        var faults = tables.dialog!.GroupBy(row => (row.group_id, row.step))
            .SelectMany(scene => FaultsOf([.. scene])).ToLookup(fault => fault.Row, fault => (fault.Field, fault.What));
        // The cast to a nullable tuple makes FirstOrDefault return null for a row without faults.
        // Without it, such a row would get a tuple of nulls, which is not null.
        report.Each(tables.dialog, row => faults[row].Cast<(string, string)?>().FirstOrDefault());
    }

    IEnumerable<(SpecDialogData Row, string Field, string What)> FaultsOf(List<SpecDialogData> scene)
    {
        var first = scene[0];
        // Leaves out answers, the lines that follow an answer and the lines for a declined call.
        // What remains is the main thread, in which Call and Chat look at neighbouring lines.
        var story = scene.FindAll(row => row is { q_parent_id: 0, a_parent_id: 0, close_phone_desc: 0 });
        // The order matters when a row has several faults, because Check reports only the first.
        // The first row can speak for the scene since Place reports rows whose prop numbers differ
        // from it.
        return [.. Place(scene, first), .. first.prob_id == Intro ? Beginning(scene, first) : [], .. first.prob_id == Ending ? End(scene, first) : [],
            .. Switches(scene, first), .. Call(scene, story), .. Chat(story), .. Questions(scene)];
    }

    /// <summary>
    /// Checks the numbers by which the game finds a scene. A number that is left out is read as 0, which stands for the first
    /// job.
    /// </summary>
    IEnumerable<(SpecDialogData, string, string)> Place(List<SpecDialogData> scene, SpecDialogData first)
    {
        foreach (var row in scene)
            if (row.prob_id != first.prob_id) yield return (row, "prob_id", "is another one than that of its scene");
            else if (row.pre_prob_id != first.pre_prob_id) yield return (row, "pre_prob_id", "is another one than that of its scene");
        if (first.prob_id is not (Intro or Ending) && JobsOf(first).All(job => job.prob_id != first.prob_id))
            yield return (first, "prob_id", $"no job builds {first.prob_id}");
        // A scene of prop 5 may have AfterBuild or 5 here, but not 4. Prop 0 can't have 0, because
        // that can't be told from a number left out.
        if (first.pre_prob_id != SpecDialogData.AfterBuild && (first.pre_prob_id != first.prob_id || first.prob_id == 0))
            yield return (first, "pre_prob_id", $"is {SpecDialogData.AfterBuild}, or the prop before which the scene plays");
        // Finds at least the first row itself, so the result is never null. Another step means
        // that an earlier scene has the same three numbers and would be found in place of this
        // one.
        var found = tables.dialog!.Find(row => (row.group_id, row.prob_id, row.pre_prob_id) == (first.group_id, first.prob_id, first.pre_prob_id))!;
        if (found.step != first.step) yield return (first, "prob_id", $"scene {found.step} plays there already");
    }

    IEnumerable<(SpecDialogData, string, string)> Beginning(List<SpecDialogData> scene, SpecDialogData first)
    {
        if (!scene.Exists(row => row.background == LineRules.Room && Has(row, "bg")))
            yield return (first, "background", $"the intro stays black: a line needs {{bg}} and {LineRules.Room}");
    }

    /// <summary>Checks the scene that ends an episode. It plays right after the scene of the last job, so it needs that one.</summary>
    IEnumerable<(SpecDialogData, string, string)> End(List<SpecDialogData> scene, SpecDialogData first)
    {
        List<SpecEpisodeJobData> jobs = [.. JobsOf(first)];
        // The last job is the last row of the episode in the table, so the order of rows counts
        // here.
        int last = jobs.LastOrDefault()?.prob_id ?? 0;
        if (!tables.dialog!.Exists(row => (row.group_id, row.prob_id, row.pre_prob_id) == (first.group_id, last, SpecDialogData.AfterBuild)))
            yield return (first, "prob_id", $"the ending never plays: prop {last}, the last one, has no scene");
        // A scene before the last prop has that prop as its pre_prob_id.
        if (tables.dialog.Exists(row => (row.group_id, row.pre_prob_id) == (first.group_id, last)))
            yield return (first, "prob_id", $"whoever skips the scene before prop {last}, the last one, never sees the ending");
        // Jobs wait only for earlier rows, so if some job waits for each one but the last, the
        // last can't be built before the others. If props 2 and 3 both wait only for 1, prop 2 is
        // reported, since 3 may be built while 2 is missing.
        foreach (var job in jobs.SkipLast(1).Where(job => !jobs.Exists(later => (later.precede_build_id ?? "").Split(',').Contains($"{job.prob_id}"))))
            yield return (first, "prob_id", $"the ending may never play: no job waits for prop {job.prob_id}");
        foreach (var row in scene.Where(row => row.close_phone_desc != 0)) yield return (row, "close_phone_desc", "no call can be declined in an ending");
    }

    /// <summary>Checks that a scene switches on only things that are already built, in whatever order the player builds the room.</summary>
    IEnumerable<(SpecDialogData, string, string)> Switches(List<SpecDialogData> scene, SpecDialogData first)
    {
        // Lists the markers that may be used. A scene after a build may switch on its own prop
        // only, as no other is sure to stand; an ending may switch on each prop with a touch
        // value. A scene before a build gets an empty list.
        string[] standing = [.. JobsOf(first).Where(job => !string.IsNullOrEmpty(job.touch)
                && first.pre_prob_id == SpecDialogData.AfterBuild && (first.prob_id == Ending || first.prob_id == job.prob_id))
            .Select(job => $"{LineRules.Switch}{job.prob_id}")];
        foreach (var row in scene)
            if (lines.MarkersOf(row).FirstOrDefault(marker => marker.StartsWith(LineRules.Switch, StringComparison.Ordinal)
                    && !standing.Contains(marker)) is { } lost)
                yield return (row, "text", $"{{{lost}}} finds nothing to switch on");
    }

    IEnumerable<(SpecDialogData, string, string)> Call(List<SpecDialogData> scene, List<SpecDialogData> story)
    {
        // The index counts within story and is -1 without a call.
        int call = story.FindIndex(row => Has(row, "phone"));
        // These two rules also concern scenes without a call, so they run before the early exit
        // below.
        foreach (var row in scene)
            if (Has(row, "prob_0") && (row.text != "{prob_0}" || row.prob_id != Intro || JobsOf(row).Any(job => job.prob_id == 0)))
                yield return (row, "text", "{prob_0} stands alone, in an intro whose room has no clean-up job");
            else if (row.close_phone_desc != 0 && call < 0) yield return (row, "close_phone_desc", "there is no {phone} to decline");
        if (call < 0) yield break;
        if (story[call].text != "{phone}" || string.IsNullOrEmpty(story[call].nickname))
            yield return (story[call], "text", "{phone} stands alone, with a nickname");
        // The next line is the next one in story, so answers and lines for a declined call in
        // between don't count. The test for the end comes first and keeps the index in range.
        if (call + 1 == story.Count || !Has(story[call + 1], "phoneOk")) yield return (story[call], "text", "the next line needs {phoneOk}");
    }

    IEnumerable<(SpecDialogData, string, string)> Chat(List<SpecDialogData> story)
    {
        for (int i = 0; i < story.Count; i++)
        {
            if (!IsMessage(story[i])) continue;
            bool isFirst = i == 0 || !IsMessage(story[i - 1]), isLast = i + 1 == story.Count || !IsMessage(story[i + 1]);
            // The comparison works both ways: it catches a first line without {message} and a
            // later line that has it. The same goes for {messageEnd} below.
            if (isFirst != Has(story[i], "message") || isFirst && string.IsNullOrEmpty(story[i].nickname))
                yield return (story[i], "text", "a chat begins with {message} and a nickname");
            if (isLast != Has(story[i], "messageEnd") || isLast && (story[i].text != "{messageEnd}" || story[i].posType != DialogCharPos.Left))
                yield return (story[i], "text", "a chat ends with {messageEnd} alone, on the left");
        }
    }

    static IEnumerable<(SpecDialogData, string, string)> Questions(List<SpecDialogData> scene)
    {
        foreach (var row in scene)
        {
            var answers = scene.FindAll(other => other.q_parent_id == row.id);
            if (answers.Count > MostAnswers) yield return (row, "id", $"a question has at most {MostAnswers} answers");
            if (answers.Count > 0 && IsMessage(row) && row.posType != DialogCharPos.Left) yield return (row, "pos", "in a chat only the left side asks");
            if (row.q_parent_id != 0 && !scene.Exists(other => other.id == row.q_parent_id))
                yield return (row, "q_parent_id", $"line {row.q_parent_id} is not in the scene");
            if (row.q_parent_id != 0 && !scene.Exists(other => other.a_parent_id == row.id)) yield return (row, "id", "nothing follows this answer");
            // The parent must be an answer itself, so a_parent_id 10 would fail in that example.
            if (row.a_parent_id != 0 && !scene.Exists(other => other.id == row.a_parent_id && other.q_parent_id != 0))
                yield return (row, "a_parent_id", $"{row.a_parent_id} is no answer");
        }
    }

    /// <summary>
    /// The group_id of a line is the episode_id of its jobs. The order of the table is kept, and
    /// End relies on it.
    /// </summary>
    IEnumerable<SpecEpisodeJobData> JobsOf(SpecDialogData row) => tables.job!.Where(job => job.episode_id == row.group_id);

    /// <summary>
    /// Takes the marker without braces and compares whole words. One language is enough, since
    /// LineRules demands the same markers in each.
    /// </summary>
    bool Has(SpecDialogData row, string marker) => lines.MarkersOf(row).Contains(marker);

    static bool IsMessage(SpecDialogData row) => row.dialog_type == nameof(DialogType.Message);
}
