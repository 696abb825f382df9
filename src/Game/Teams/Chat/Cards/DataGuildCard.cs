using Velmorra.Chat;

namespace Community.Guild.Data;

public abstract class DataGuildCard(ReceiveMessage message) : IDataGuildChat
{
    readonly ChatExtraParam extra = message.ExtraOr(new ChatExtraParam());

    public long Key { get; } = message.timestamp;
    public virtual string Sender { get; } = message.name;
    public long SenderUID { get; } = message.uid;
    public abstract ChatType Type { get; }

    /// <summary>The number of the sender's profile picture.</summary>
    public int ProfileImage => extra.profileImage;

    /// <summary>
    /// The message's id, if another chat server sends one. The game returns the id when the player answers the card. Our own server uses
    /// the <see cref="Key"/> instead.
    /// </summary>
    public string? Message_id => extra.requestMessageId;
}
