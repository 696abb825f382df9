namespace Community.Guild.Data;

public enum ChatType
{
    Notice = 1,

    /// <summary>The player asks for lives.</summary>
    Energy = 2,
    JoinRequest = 3,
    Left = 4,
    Right = 5,

    /// <summary>Somebody else asks for lives.</summary>
    EnergyRequest = 6,

    /// <summary>A gift for the player.</summary>
    Package = 7,
    LeftLeader = 8,
    LeftSubLeader = 9,
}
