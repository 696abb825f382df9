namespace Community.Guild.Data;

/// <summary>A card of the team's chat.</summary>
public interface IDataGuildChat
{
    /// <summary>When it was written, in milliseconds; no two cards share one.</summary>
    long Key { get; }
    string Sender { get; }
    long SenderUID { get; }
    ChatType Type { get; }
}
