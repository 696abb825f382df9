namespace Velmorra.Data;

/// <summary>Replies of the server, kept for the screens that show them. They aren't saved.</summary>
public static partial class PlayerDataManager
{
    /// <summary>Null as long as the server hasn't answered.</summary>
    public static ResponsePacket_GetBuildInfo? buildInfo;
    public static ResponsePacket_Login? loginData;
    public static ResponPacket_GlobalRank? globalRank;
    public static ResponPacket_GuildRank? guildRank;

    /// <summary>Messages from support that wait to be shown.</summary>
    public static List<RequestPacket_Notice> noticesList = [];
    public static ResponsePacket_Login.ComebackReward? ComebackReward;

    static void ResetReplies()
    {
        buildInfo = null;
        loginData = null;
        globalRank = null;
        guildRank = null;
        noticesList = [];
        ComebackReward = null;
        AlbumList = null;
    }
}
