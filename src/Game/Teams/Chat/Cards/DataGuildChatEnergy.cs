using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Teams;

namespace Community.Guild.Data;

/// <summary>A member's request for lives.</summary>
public sealed class DataGuildChatEnergy(ReceiveMessage message, ReqExtraParam request) : DataGuildCard(message)
{
    public override ChatType Type { get; } = message.uid == PlayerDataManager.UserID ? ChatType.Energy : ChatType.EnergyRequest;

    /// <summary>How many lives other members have sent for this request.</summary>
    public int HelpCnt { get; internal set; } = request.receiveCount;

    /// <summary>The name of the member who sent the last life. Null if nobody has sent one, or the name is unknown.</summary>
    public string? LastHelper { get; internal set; }
    public int MaxCnt => request.requestCount;
    public bool IsFull => HelpCnt >= MaxCnt;

    /// <summary>Whether the player can send a life for this request.</summary>
    public bool AbleHelp => Type == ChatType.EnergyRequest && !IsFull && !GuildHelpListManager.HasHelped(Key);

    public long RequestMessageKey => request.requestMessageKey;

    // Nothing in the game calls this yet.

    /// <summary>Whether the player has sent a life for this request.</summary>
    public bool HelpReward => Type == ChatType.EnergyRequest && GuildHelpListManager.HasHelped(Key);
}
