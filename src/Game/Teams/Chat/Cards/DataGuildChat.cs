using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Teams;

namespace Community.Guild.Data;

/// <summary>A text that a member has written.</summary>
public sealed class DataGuildChat(ReceiveMessage message) : DataGuildCard(message)
{
    public string Chat { get; } = message.ExtraOr(new MateExtraParam()).Translate(message.message);
    public override ChatType Type { get; } = TypeOf((int)message.uid);

    static ChatType TypeOf(int uid) => uid == PlayerDataManager.UserID ? ChatType.Right : (GuildMemberType)GuildManager.Instance.FindMemberType(uid) switch
    {
        GuildMemberType.Leader => ChatType.LeftLeader,
        GuildMemberType.SubLeader => ChatType.LeftSubLeader,
        _ => ChatType.Left,
    };

    // Nothing in the game calls this yet.

    /// <summary>When the text was sent, in UTC.</summary>
    public DateTime SendDate => DateTimeOffset.FromUnixTimeMilliseconds(Key).UtcDateTime;
}
