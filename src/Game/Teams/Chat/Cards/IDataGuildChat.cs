namespace Community.Guild.Data;

/// <summary>A card of the team's chat.</summary>
public interface IDataGuildChat
{
    /// <summary>When the message was written, in Unix milliseconds. No two cards have the same key.</summary>
    long Key { get; }
    string Sender { get; }
    long SenderUID { get; }
    ChatType Type { get; }
}
