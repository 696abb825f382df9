namespace Velmorra.Services;

/// <summary>A social network with which a player can log in.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    string UserId { get; }

    /// <summary>The secret that proves who asks: whoever has it counts as the player. Null while nobody is logged in.</summary>
    string? AccessToken { get; }

    /// <summary>What the addresses of pictures begin with; ends in "/".</summary>
    string GraphHost { get; }

    /// <summary>Asks the player to log in. False if the player has cancelled, or it has failed.</summary>
    Task<bool> LogIn();
    void LogOut();

    /// <summary>Asks the network for what is at a path. Returns the reply's text; empty if there is nothing.</summary>
    Task<string> Get(string path);

    /// <summary>The picture at an address; empty for none.</summary>
    Task<byte[]> Download(string address);
}
