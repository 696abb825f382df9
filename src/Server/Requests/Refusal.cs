namespace Velmorra.Server.Requests;

/// <summary>
/// Thrown to refuse a request. The server undoes everything that the request has written, and the game doesn't repeat the request.
/// </summary>
public sealed class Refusal(int code, string reason) : Exception(reason)
{
    public const int Unreadable = 400, LoginNeeded = 401, NotAllowed = 403, Unknown = 404, Outdated = 409, TooLarge = 413, Failed = 500;

    /// <summary>The team service's own code for <see cref="LoginNeeded"/>.</summary>
    public const int Stranger = 9001;

    public int Code => code;
}
