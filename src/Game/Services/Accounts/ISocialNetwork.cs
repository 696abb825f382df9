namespace Velmorra.Services;

/// <summary>A network of people that a player can be known by.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    string UserId { get; }

    /// <summary>Proves who asks: whoever has it is the player. Null while nobody is logged in.</summary>
    string? AccessToken { get; }

    /// <summary>What the addresses of pictures begin with; ends in "/".</summary>
    string GraphHost { get; }

    /// <summary>Ends in every case; false for a login that was cancelled or failed.</summary>
    Task<bool> LogIn();
    void LogOut();

    /// <summary>The reply's text; empty for what isn't there.</summary>
    Task<string> Get(string path);

    /// <summary>The picture at an address; empty for none.</summary>
    Task<byte[]> Download(string address);
}
