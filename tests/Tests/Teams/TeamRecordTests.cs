/*
 * Checks how the service's records become the game's own team data, and what the game remembers of
 * lives and membership. Conversion is tested by turning a search result and a detailed reply for
 * the same team into DataGuild objects that must serialize alike. The other tests work on state
 * that outlives a single call, in the static GuildHelpListManager and the GuildIdManager instance,
 * so the order of their steps matters.
 */
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Guild.Net;
using Velmorra.Teams;
using Velmorra.Tests.Data.Spec;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>How the game reads what the team service sends.</summary>
public sealed class TeamRecordTests : SpecTest
{
    [Fact]
    public void ATeamComesFromAnyReply()
    {
        var listed = new SearchGuildData
        {
            guild_id = 3, name = "Owls", logo = 2, type = 2, user_count = 12, minimum_level = 50, guild_score = 900, comment = "Hi", join_status = 1,
        };
        var shown = new GuildInfoData
        {
            info = new() { guild_id = 3, name = "Owls", logo = 2, type = 2, user_count = 12, minimum_level = 50, guild_score = 900, comment = "Hi" },
            member_list = [new() { nickname = "Ada", uid = 7, gid = 40, assist_count = 5, user_level = 8, user_pic = 4 }, new() { user_level = 5 }],
        };
        var (team, info) = (GuildNetworkRequest.ConvertData([listed]).Single(), GuildNetworkRequest.ConvertData(shown));
        // Only the search result carries a join status, where 1 becomes REQUEST. The detailed
        // reply has none and yields NONE, so the status is levelled before the two are compared.
        Assert.Equal((GuildJoinStatus.REQUEST, GuildJoinStatus.NONE), (team.JoinStatus, info.guild!.JoinStatus));
        team.JoinStatus = GuildJoinStatus.NONE;
        Assert.Equal(Json.Write(team), Json.Write(info.guild));
        Assert.Equal("""{"Name":"Owls","UniqueID":3,"Logo":2,"MaxMember":10,"MemberCnt":12,"MinimumLevel":50,"GuildScore":900,"Comment":"Hi","Type":2,"JoinStatus":0,"Updatedat":"","CreatedAt":""}""", Json.Write(team));
        Assert.Equal("""{"Name":"Ada","UID":7,"Level":40,"ProfileImage":4,"Help":5,"Type":8}""", Json.Write(info.listGuildMember[0]));
        // A user_level of 8 is kept as the member's type, as the JSON above shows, but the second
        // member's 5 becomes 0.
        Assert.Equal((GuildMemberType)0, GuildNetworkRequest.ConvertData(shown.member_list)[1].Type);

        Load(("option", """[{"option_id":"DEFAULT_MAX_GUILD_USER_COUNT","option_value":"30"}]"""));
        // The limit is read when a team object is created: the earlier one keeps 10 after the
        // option is loaded, and a new one gets 30.
        Assert.Equal((10, 30, 30), (team.MaxMember, DataGuild.GetMaxMember, new DataGuild().MaxMember));
    }

    [Fact]
    public void WishesForLivesAreKeptByTheirTimes()
    {
        var told = new List<GetHelpList> { new(5, 42, "Ada", 100), new(6, 43, "Ben", 100) };
        GuildHelpListManager.SetHelpList(told);
        // Emptying the caller's list must not empty the manager's, which therefore has to hold a
        // copy.
        told.Clear();
        // Nothing is removed, because no entry has time 7, although the user and name match the
        // first one. Below, time 5 alone is enough to remove it.
        GuildHelpListManager.RemoveGetHelpList(new(7, 42, "Ada", 100));
        Assert.Equal(["5:42", "6:43"], GuildHelpListManager.GetReqHelpList());
        GuildHelpListManager.RemoveGetHelpList(new(5, 0, null, 0));
        Assert.Equal((6, 1), (GuildHelpListManager.GetHelpListTimestamp().Single(), GuildHelpListManager.GetHelpCnt));
        GuildHelpListManager.SetHelps.Add(new() { request_timestamp = 8 });
        GuildHelpListManager.AddSetHelpLocal(9);
        // The clean-up drops the received lives and the entry 8 in SetHelps, but a help noted
        // locally, 9, must survive it.
        GuildHelpListManager.CleanUp();
        Assert.Equal((0, false, true), (GuildHelpListManager.GetHelpCnt, GuildHelpListManager.HasHelped(8), GuildHelpListManager.HasHelped(9)));
    }

    /// <summary>Only a flag is stored, which mustn't be taken for a team's number.</summary>
    [Fact]
    public void WhoWasEverInATeamIsRemembered()
    {
        GuildIdManager.Instance.Init();
        Assert.False(GuildIdManager.Instance.IsGuildJoined);
        GuildIdManager.Instance.SetId(33);
        // A second Init reads the stored state again, as after a restart: the number 33 is gone
        // and only the flag remains.
        GuildIdManager.Instance.Init();
        Assert.Equal((0, true), (GuildIdManager.Instance.Id, GuildIdManager.Instance.IsGuildJoined));
    }
}
