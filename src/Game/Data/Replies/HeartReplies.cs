/*
 * Holds replies about requests to join teams and about help between players, as plain fields
 * without logic.
 */
namespace Velmorra.Data;

/// <summary>The teams that the player has asked to join.</summary>
public sealed class ResponsePacketGuildPendingList
{
    public int max_guild_user_count;
    /// <summary>
    /// Can be null, unlike the help lists below, which start out empty.
    /// </summary>
    public List<PendingList>? pending_list;
}

public sealed class PendingList
{
    public int guild_id;
    public string? name;
    public int logo;
    public int user_count;
}

public sealed class ResponsePacketGetHeartList
{
    public List<GetHelpList> help_list = [];
}

public sealed class ResponsePacketGetHeartHelpList
{
    public List<GetHelpSendList> send_help_list = [];
}

public sealed class ResponsePacket_Receive
{
    public int success_count;
}
