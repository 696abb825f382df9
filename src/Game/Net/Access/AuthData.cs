namespace Velmorra.Net;

/// <summary>
/// The player's signed token, which proves to the team and chat services who the player is, and the addresses of these services.
/// </summary>
public sealed class AuthData(int appId, string jwt, IReadOnlyDictionary<string, string>? specOptions)
{
    public string JWT { get; } = jwt;
    public string BearerJWT { get; } = $"Bearer {jwt}";
    public int AppId { get; } = appId;

    public string? GetSpecOptionValue(string? option_id) =>
        string.IsNullOrEmpty(option_id) ? null : specOptions?.GetValueOrDefault(option_id);

    // Nothing in the game calls this yet.
    public IEnumerable<string> GetAllSpecOptionId() => specOptions?.Keys ?? [];
}
