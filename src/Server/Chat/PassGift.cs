using System.Text.Json.Nodes;
using Velmorra.Engine.Regional;
using Velmorra.Server.Requests;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>The gift that a player with the VIP pass gives to each member of the team, once a month.</summary>
static class PassGift
{
    public const string Table = """
        create table if not exists pass_gift (uid integer not null, month integer not null, primary key (uid, month)) without rowid;
        create table if not exists gift_claim (uid integer not null, team integer not null, gift integer not null, primary key (uid, team, gift)) without rowid;
        """;

    const int Months = 12;

    /// <summary>
    /// Posts a chat message from which the other current members can take the gift. False if the player has already given it this month.
    /// </summary>
    /// <param name="action">A number from the game. Like <paramref name="payment"/>, it is only passed on in the message.</param>
    public static bool Give(Call call, Member giver, IEnumerable<Member> members, int action, int payment)
    {
        if (call.Data.Execute("insert or ignore into pass_gift values (@0, @1)", giver.Uid, Month(call.Now)) == 0) return false;
        var mates = members.Where(member => member.Uid != giver.Uid).Select(static member => new JsonObject { ["uid"] = member.Uid });
        new ChatMessage(giver.Team, giver.Uid, giver.Name, ChatMessageType.BUY_VIP_PASS, "",
            Extra(giver.Uid, giver.Name, action, payment, [.. mates])).Add(call, call.Now);
        return true;
    }

    /// <summary>
    /// Notes that a member has taken a gift, and returns the answer. If the game asks again, it gets the same answer. Refuses players whom
    /// the gift isn't for.
    /// </summary>
    public static ChatMessage Claim(Call call, Member member, ChatRequest.Extra claim)
    {
        const string given = $"""
            select uid, name from chat_message where team = @0 and time = @1 and type = 102
            and exists (select 1 from json_each({ChatMessage.SoundExtra}, '$.gift_uid_list') where value ->> 'uid' = @2)
            """;
        if (call.Data.Read(given, row => (Uid: row.GetInt32(0), Name: row.GetString(1)), member.Team, claim.requestMessageKey, member.Uid) is not [var giver])
            throw Refuse.NoGift;
        call.Data.Execute("insert or ignore into gift_claim values (@0, @1, @2)", member.Uid, member.Team, claim.requestMessageKey);
        string extra = Extra(giver.Uid, giver.Name, claim.action_type, claim.payment_id, [], claim.requestMessageKey);
        return new ChatMessage(member.Team, member.Uid, member.Name, ChatMessageType.BUY_VIP_PASS, "", extra).Stamp(call, call.Now);
    }

    static string Extra(int giver, string name, int action, int payment, JsonArray mates, long gift = 0) => new JsonObject
    {
        ["action_type"] = action, ["payment_id"] = payment, ["sender_uid"] = giver, ["nickname"] = name,
        ["gift_uid_list"] = mates, ["requestMessageKey"] = gift,
    }.ToJsonString();

    /// <summary>A number for the month in Pacific time. The pass uses the same months.</summary>
    static int Month(long seconds)
    {
        var day = TimeZoneInfo.ConvertTimeFromUtc(DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime, PacificTime.Zone);
        return day.Year * Months + day.Month;
    }
}
