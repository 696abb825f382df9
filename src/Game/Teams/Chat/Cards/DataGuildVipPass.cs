using Velmorra.Chat;

namespace Community.Guild.Data;

/// <summary>A member has bought the pass, which holds something for the player too.</summary>
public sealed class DataGuildVipPass(ReceiveMessage message, HeartExtraParam param) : DataGuildCard(message)
{
    public override string Sender => param.nickname;
    public override ChatType Type => ChatType.Package;
    public int Payment_id => param.payment_id;
    public string? Message_id => param.requestMessageId;
}
