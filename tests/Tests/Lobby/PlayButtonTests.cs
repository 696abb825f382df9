using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class PlayButtonTests : GameTest
{
    /// <summary>
    /// After the last level, the button names the league. Players who have finished all rooms too are asked to join the league, or told
    /// that there is nothing left if no league runs.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, "Level {0}")]
    [InlineData(1, false, 3600, "League")]
    [InlineData(1, true, 3600, "Join the ball")]
    [InlineData(1, true, 0, "You did it all!")]
    public void ItNamesWhereItLeads(int behindLast, bool hasAllRooms, double leagueSeconds, string text)
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        int level = SpecDataManager.Instance.GetVersionSpec()!.max_level + behindLast, room = PlayerDataManager.maxEpisode;
        Preferences.SetString("UserData", Json.Write(new UserData
        {
            gid = level, episode_id = room,
            user_episode_list = hasAllRooms
                ? [.. SpecDataManager.Instance.GetEpisodeJobSpecList(room)
                    .Select(job => new UserEpisodeData { episode_id = room, prop_id = job.prob_id, build_state = 1 })]
                : [],
        }));
        PlayerDataManager.LoadLocalData();
        PlayerNeeds.Calendar = new Season(leagueSeconds);

        var button = Enter(ButtonPlay.Build(static () => { })).GetDown<Button>()!;
        Frames(1);
        Assert.Equal(string.Format(text, level), button.Label.Text);
    }

    sealed class Season(double seconds) : IPlayerCalendar
    {
        public double VersionLeagueSeconds => seconds;
        public double LeagueSeconds => 0;
    }
}
