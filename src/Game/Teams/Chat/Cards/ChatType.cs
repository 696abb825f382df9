namespace Community.Guild.Data;

public enum ChatType
{
    Notice = 1,

    /// <summary>The player asks for lives.</summary>
    Energy = 2,
    JoinRequest = 3,

    /// <summary>
    /// Another member's text, on the left side of the chat. The last two values below are texts of leaders and co-leaders.
    /// </summary>
    Left = 4,

    /// <summary>The player's own text, on the right side of the chat.</summary>
    Right = 5,

    /// <summary>Somebody else asks for lives.</summary>
    EnergyRequest = 6,

    /// <summary>A gift for the player.</summary>
    Package = 7,
    LeftLeader = 8,
    LeftSubLeader = 9,
}
