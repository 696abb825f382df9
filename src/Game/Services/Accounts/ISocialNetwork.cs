namespace Velmorra.Services;

/// <summary>A network of people that a player can be known by.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    string UserId { get; }

    /// <summary>Ends in every case; false for a login that was cancelled or failed.</summary>
    Task<bool> LogIn();
    void LogOut();

    /// <summary>The reply's text; empty for what isn't there.</summary>
    Task<string> Get(string path);
    Task<byte[]> GetPicture(string userId, int width, int height);
}
