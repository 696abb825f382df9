using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Teams;

namespace Community.Guild.Data;

/// <summary>A member wants lives.</summary>
public sealed class DataGuildChatEnergy(ReceiveMessage message, ReqExtraParam request) : DataGuildCard(message)
{
    public override ChatType Type { get; } = message.uid == PlayerDataManager.UserID ? ChatType.Energy : ChatType.EnergyRequest;

    /// <summary>Lives that have come.</summary>
    public int HelpCnt { get; internal set; } = request.receiveCount;

    /// <summary>Nobody who is known, until one comes.</summary>
    public string? LastHelper { get; internal set; }
    public int MaxCnt => request.requestCount;
    public bool IsFull => HelpCnt >= MaxCnt;

    /// <summary>The player can send one.</summary>
    public bool AbleHelp => Type == ChatType.EnergyRequest && !IsFull && !GuildHelpListManager.HasHelped(Key);

    public long RequestMessageKey => request.requestMessageKey;

    // Nothing in the game calls this yet.

    /// <summary>The player has sent one.</summary>
    public bool HelpReward => Type == ChatType.EnergyRequest && GuildHelpListManager.HasHelped(Key);
}
