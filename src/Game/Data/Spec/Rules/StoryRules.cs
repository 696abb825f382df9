using System.Globalization;

namespace Velmorra.Data;

/// <summary>Checks that all jobs can be built, and that all scenes can be played.</summary>
static class StoryRules
{
    /// <summary>
    /// Stands for the start of an episode in the list of builds that a job waits for. The first job waits only for this.
    /// </summary>
    const int Start = -1;

    public static void Check(ResGetSpecAllData tables, IReadOnlySet<string> pictures, TableReport report)
    {
        CheckJobs(tables, tables.job!, report, nameof(tables.job));
        CheckJobs(tables, tables.job_build!, report, nameof(tables.job_build));
        // In a trial (an A/B test), some players get the game without its dialogs, and with the jobs of the second table. They can join
        // or leave the trial in the middle of a room.
        report.Need(Builds(tables.job!).SequenceEqual(Builds(tables.job_build!)), tables.job_build,
            "needs the builds of job, in their order and with their boxes");

        var lines = new LineRules(tables, pictures);
        report.Each(tables.dialog, lines.FaultOf);
        report.Each(tables.interaction, lines.FaultOf);
        report.Each(tables.bts, lines.FaultOf);
        if (report.IsClean) new SceneRules(tables, lines).Check(report);

        report.Each(tables.dialog_localization, "key", "is the id, as a text", row => row.key == row.id.ToString(CultureInfo.InvariantCulture));
        report.Each(tables.localization, "key", "a text has a key and its English form", row =>
            !string.IsNullOrEmpty(row.key) && !string.IsNullOrEmpty(row.en));
    }

    static IEnumerable<(int, int, int)> Builds(List<SpecEpisodeJobData> jobs) =>
        jobs.Where(job => job.type == nameof(EpisodeJobType.Room)).Select(job => (job.episode_id, job.prob_id, job.reward_group_id));

    static void CheckJobs(ResGetSpecAllData tables, List<SpecEpisodeJobData> jobs, TableReport report, string table)
    {
        var built = new HashSet<(int Episode, int Prop)>();
        report.Each(jobs, row =>
        {
            bool isInOrder = (row.precede_build_id ?? "").Split(',').All(text =>
                int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int prop)
                && (prop == Start || built.Contains((row.episode_id, prop))));
            built.Add((row.episode_id, row.prob_id));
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
}
