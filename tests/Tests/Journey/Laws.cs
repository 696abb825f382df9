using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>Rules that every record keeps, whatever has happened to its player.</summary>
static class Laws
{
    /// <summary>Returns what is wrong with a record, or null.</summary>
    public static string? Check(UserData player, Books books)
    {
        // Each level has brought one star, and each job has cost its price once.
        int stars = player.star + JobsOf(player).Sum(static job => job.star) - (player.gid - 1), boxes = books.Boxes - CountBoxes(player);
        return (stars, boxes) == default ? null : $"{stars} more stars than levels were won, {boxes} more boxes than jobs have led to";
    }

    /// <summary>How many boxes for finished jobs the player has opened, according to the record.</summary>
    public static int CountBoxes(UserData player) =>
        JobsOf(player).GroupBy(static job => job.episode_id).Sum(static built => CountBoxes(built.Key, built.Count()))
        - (player.user_due_list?.Count(static due => due.kind == nameof(DueBox)) ?? 0);

    /// <summary>How many boxes come with the first jobs of a room. Its last job also brings the box for the whole room.</summary>
    static int CountBoxes(int room, int built)
    {
        var jobs = SpecDataManager.Instance.GetEpisodeJobSpecList(room);
        return jobs.Take(built).Count(static job => job.reward_group_id > 0) + (built == jobs.Count ? 1 : 0);
    }

    static IEnumerable<SpecEpisodeJobData> JobsOf(UserData player) =>
        player.user_episode_list.FindAll(static prop => prop is { build_state: 1, prop_id: >= 0 })
            .Select(static prop => SpecDataManager.Instance.GetEpisodeJobSpecList(prop.episode_id).Find(job => job.prob_id == prop.prop_id))
            .OfType<SpecEpisodeJobData>();
}
