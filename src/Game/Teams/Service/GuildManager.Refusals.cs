/*
 * Turns a refusal into the key of a text for the player. TermOf starts from the whole reply: null
 * gives the no-internet text, and otherwise the reply's code goes to GetGuildToastMessageKey. An
 * answer that can't be read also arrives as null, so it shows the same text as no answer at all.
 */
using Velmorra.Guild;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>The messages for the player when the team service refuses a request.</summary>
public sealed partial class GuildManager
{
    /// <summary>
    /// The cast accepts numbers that the enum doesn't define, and the last arm catches them, so an
    /// unknown code gives "error" instead of an exception. SUCCESS has no arm either: 200 gives
    /// "error" too, so check for success before asking for a key.
    /// </summary>
    public static string GetGuildToastMessageKey(int enumCode) => (VelmorraGuild.EnumErrorCode)enumCode switch
    {
        VelmorraGuild.EnumErrorCode.NOT_EXIST_USER => "GuildErrorMessage_NoneUser",
        VelmorraGuild.EnumErrorCode.NOT_EXIST_GUILD => "GuildJoinErrorLost",
        VelmorraGuild.EnumErrorCode.NOT_GUILD_USER => "GuildErrorMessage_NotGuildUser",
        VelmorraGuild.EnumErrorCode.UNAUTHORIZED_GUILD_ACTION => "GuildErrorMessage_NoPermission",
        VelmorraGuild.EnumErrorCode.MAX_GUILD_USER_COUNT => "GuildErrorMessage_MaxUser",
        VelmorraGuild.EnumErrorCode.MAX_FREE_LIFE_COUNT => "GuildErrorMessage_MaxEnergy",
        VelmorraGuild.EnumErrorCode.REQUEST_LIFE_COOL_TIME => "GuildErrorMessage_EnergyCoolTime",
        VelmorraGuild.EnumErrorCode.NOT_EXIST_MESSAGE => "GuildErrorMessage_NotExitMessage",
        VelmorraGuild.EnumErrorCode.MAX_RECEIVE_COUNT => "GuildErrorMessage_MaxReceiveCount",
        VelmorraGuild.EnumErrorCode.ALREADY_SEND_HELP => "GuildErrorMessage_AlreadySendHelp",
        VelmorraGuild.EnumErrorCode.NOT_EXIST_MESSAGE_TYPE => "GuildErrorMessage_NotExitMessageType",
        VelmorraGuild.EnumErrorCode.ALREADY_REQUEST_MESSAGE => "GuildErrorMessage_AlreadyRequestMessage",
        VelmorraGuild.EnumErrorCode.BAN_GUILD_USER => "GuildErrorMessage_BanGuildUser",
        VelmorraGuild.EnumErrorCode.ALREADY_JOINED_GUILD_USER => "GuildErrorMessage_AlreadyJoinedGuildUser",
        _ => "error",
    };

    /// <param name="reply">The service's reply. Null if there was no answer.</param>
    internal static string TermOf(AbstractRes? reply) => reply == null ? "Message_NoInternet_Default" : GetGuildToastMessageKey(reply.code);
}
