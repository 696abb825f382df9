using Velmorra.Chat;

namespace Community.Guild.Data;

public abstract class DataGuildCard(ReceiveMessage message) : IDataGuildChat
{
    public long Key { get; } = message.timestamp;
    public virtual string Sender { get; } = message.name;
    public long SenderUID { get; } = message.uid;
    public abstract ChatType Type { get; }
}
