namespace Velmorra.Server.Requests;

/// <summary>Thrown to refuse a request. Whatever the request has written is taken back, and the game doesn't ask again.</summary>
public sealed class Refusal(int code, string reason) : Exception(reason)
{
    public const int Unreadable = 400, LoginNeeded = 401, NotAllowed = 403, Unknown = 404, Outdated = 409, TooLarge = 413, Failed = 500;

    /// <summary>What the team service says instead of <see cref="LoginNeeded"/>.</summary>
    public const int Stranger = 9001;

    public int Code => code;
}
