using Velmorra.Data;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>The story as it goes on from job to job, in whatever order somebody builds.</summary>
public sealed class StoryPaceTests : GameTest
{
    const int MostSilent = 2;

    public StoryPaceTests() => SpecDataManager.Instance.LoadLocalSpecData();

    [Theory, MemberData(nameof(RoomContentTests.Episodes), MemberType = typeof(RoomContentTests))]
    public void NobodyBuildsThreeThingsInARowWithoutAWord(int episode) =>
        Assert.InRange(LongestSilence(SpecDataManager.Instance.GetEpisodeJobSpecList(episode), [-1], 0), 0, MostSilent);

    /// <summary>The most jobs in a row without a scene, in the worst order in which the jobs that are left can be built.</summary>
    /// <param name="silent">How many of the last jobs had no scene.</param>
    static int LongestSilence(List<SpecEpisodeJobData> jobs, HashSet<int> built, int silent) =>
        jobs.Where(job => !built.Contains(job.prob_id) && job.precede_build_id!.Split(',').All(needed => built.Contains(int.Parse(needed))))
            .Select(job => LongestSilence(jobs, [.. built, job.prob_id], HasScene(job) ? 0 : silent + 1))
            .Append(silent).Max();

    static bool HasScene(SpecEpisodeJobData job) => SpecDataManager.Instance.GetDialogSpec(job.episode_id, job.prob_id) != null;
}
