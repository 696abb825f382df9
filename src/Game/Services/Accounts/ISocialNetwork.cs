namespace Velmorra.Services;

/// <summary>A network of people that a player can be known by.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    string UserId { get; }
    string AccessToken { get; }

    /// <summary>Ends in every case; null for a login that was cancelled.</summary>
    Task<string?> LogIn();
    void LogOut();

    /// <summary>The reply's text; empty for what isn't there.</summary>
    Task<string> Get(string path);
    Task<byte[]> GetPicture(string userId, int width, int height);
}
