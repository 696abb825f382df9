/// <summary>What a message in a team's chat is about.</summary>
public enum ChatMessageType
{
    NOTICE = 0,
    MESSAGE = 1,

    /// <summary>A notice that another chat server may send. If it is about the player, a leader has removed the player.</summary>
    GUILD_NOTICE = 50,

    /// <summary>Somebody asks to join. The four values below tell who has joined, left, been removed or been refused.</summary>
    REQ_JOIN = 51,
    JOIN = 52,
    LEAVE = 53,
    BAN = 54,
    JOIN_REJECT = 55,

    /// <summary>A leader has changed the team, or a member's role. The chat doesn't show this: the game loads the team again.</summary>
    TEAM_CHANGED = 56,

    /// <summary>A member asks for lives.</summary>
    REQ_ENERGY = 100,

    /// <summary>A member has sent a life to another.</summary>
    HELP_ENERGY = 101,

    /// <summary>
    /// A member's VIP pass has gifts for the whole team. Also a member's claim to such a gift, and the server's answer to the claim.
    /// </summary>
    BUY_VIP_PASS = 102,
}
