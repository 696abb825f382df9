using Velmorra.Chat;

namespace Community.Guild.Data;

/// <summary>A gift for the player, from a member who has bought the VIP pass.</summary>
public sealed class DataGuildVipPass(ReceiveMessage message, HeartExtraParam param) : DataGuildCard(message)
{
    public override string Sender => param.nickname;
    public override ChatType Type => ChatType.Package;
    public string Chat { get; } = message.message;
    public int Payment_id => param.payment_id;

    // Nothing in the game calls these yet.
    public int Action_type => param.action_type;

    /// <summary>The members who get a gift.</summary>
    public IReadOnlyList<GetUidList> guild_List => param.gift_uid_list ?? [];
}
