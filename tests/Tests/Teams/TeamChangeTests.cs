using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Teams;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>A player changes from one team to another, with the real server.</summary>
public sealed class TeamChangeTests : TeamGame
{
    /// <summary>
    /// What the game knows of the other team may be out of date. If that team can't take the player, the player must stay in the
    /// old team.
    /// </summary>
    [Theory]
    [InlineData("TeapotClub", null)]
    [InlineData("KeyholeClub", "Team_Leave_Error_Closed_Team")]
    [InlineData("ParquetPirates", "Team_Error_Full_Capacity")]
    [InlineData("VelvetHammers", "Team_Error_Cannot_Join_Level")]
    [InlineData("PaintPals", "Team_Error_Cannot_Join")]
    [InlineData("NoSuchTeam", "Team_Error_Deleted_Team")]
    public void WhoCannotChangeKeepsTheOldTeam(string wanted, string? refusal)
    {
        ComeHome();
        PlayUntil(static () => GuildManager.Instance.guildList.Count > 0);
        int home = IdOf("LampLighters"), next = IdOf(wanted);
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = home }, null));
        PlayUntil(static () => ShowsTeam);
        Write($"insert into team_player (uid, team, status, role, since) select {PlayerDataManager.UserID}, id, 4, 1, 0 from team where name = 'PaintPals'");

        var popup = (PopupTeamChange)PopupManager.Instance.Open(E_Popup.PopupTeamChange);
        popup.Init(new() { guild_id = next, name = wanted, type = (int)GuildTypeEnum.Type_Public, user_count = TeamSize.Most });
        Play(popup.OnClickJoin);

        if (refusal != null) PlayUntil(() => LastToast == Texts.Get(refusal));
        else PlayUntil(() => PlayerDataManager.guild_id == next && ShowsTeam);
        Assert.Equal(refusal == null ? next : home, PlayerDataManager.guild_id);
    }

    static int IdOf(string name) => GuildManager.Instance.guildList.Find(team => team.Name == name)?.UniqueID ?? 999;
}
