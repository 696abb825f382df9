/*
 * Pairs the error codes that a game understands with a short reason in English. Each property
 * builds a new Refusal through Because, which turns the code into its number.
 */
using Velmorra.Server.Requests;
using static Velmorra.Guild.VelmorraGuild;

namespace Velmorra.Server.Teams;

/// <summary>The reasons for refusing a request about teams.</summary>
static class Refuse
{
    public static Refusal Unreadable => Because(EnumErrorCode.UNKNOWN, "No form sends that");
    public static Refusal NoSuchTeam => Because(EnumErrorCode.NOT_EXIST_GUILD, "No such team");
    public static Refusal NoMember => Because(EnumErrorCode.NOT_GUILD_USER, "Not in that team");
    public static Refusal NotAllowed => Because(EnumErrorCode.UNAUTHORIZED_GUILD_ACTION, "Not allowed");
    public static Refusal Full => Because(EnumErrorCode.MAX_GUILD_USER_COUNT, "The team is full");
    /// <summary>
    /// A request to join is also announced as a chat notice, which fits a code about a missing
    /// message.
    /// </summary>
    public static Refusal NoRequest => Because(EnumErrorCode.NOT_EXIST_MESSAGE, "The player hasn't asked");
    /// <summary>
    /// Differs from a rejected request: Comings.Remove stores BAN for a member, Comings.Reject
    /// stores REJECT.
    /// </summary>
    public static Refusal Removed => Because(EnumErrorCode.BAN_GUILD_USER, "The team has removed the player");
    public static Refusal InATeam => Because(EnumErrorCode.ALREADY_JOINED_GUILD_USER, "The player is in a team");

    public static Refusal AskedAlready => Because(EnumErrorCode.REQUEST_LIFE_COOL_TIME, "No lives yet");
    /// <summary>
    /// The reason is wider than the code, which names only help that was already sent.
    /// </summary>
    public static Refusal NoHelp => Because(EnumErrorCode.ALREADY_SEND_HELP, "No life to give there");
    public static Refusal NoGift => Because(EnumErrorCode.NOT_EXIST_VIP_GIFT, "No gift for the player");

    static Refusal Because(EnumErrorCode code, string reason) => new((int)code, reason);
}
