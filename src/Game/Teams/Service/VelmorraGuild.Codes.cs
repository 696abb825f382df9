/*
 * Names the codes in the service's replies. CheckPacketValidation casts the number unchecked, so a
 * code may lack a name here.
 */
namespace Velmorra.Guild;

public static partial class VelmorraGuild
{
    public enum EnumErrorCode
    {
        NONE = 0,

        /// <summary>There was no answer, or the answer can't be read.</summary>
        UNKNOWN = 1,
        SUCCESS = 200,
        /// <summary>
        /// Besides refusing the request, this code makes Post raise its doubt about the signature.
        /// </summary>
        NOT_EXIST_USER = 9001,
        NOT_EXIST_GUILD = 9002,
        NOT_GUILD_USER = 9003,
        UNAUTHORIZED_GUILD_ACTION = 9004,
        MAX_GUILD_USER_COUNT = 9005,
        MAX_FREE_LIFE_COUNT = 9006,
        REQUEST_LIFE_COOL_TIME = 9007,
        NOT_EXIST_MESSAGE = 9008,
        MAX_RECEIVE_COUNT = 9009,
        ALREADY_SEND_HELP = 9010,
        NOT_EXIST_MESSAGE_TYPE = 9011,
        ALREADY_REQUEST_MESSAGE = 9012,
        BAN_GUILD_USER = 9013,
        ALREADY_JOINED_GUILD_USER = 9014,
        NOT_EXIST_VIP_GIFT = 9018,
    }
}
