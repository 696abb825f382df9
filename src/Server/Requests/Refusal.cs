namespace Velmorra.Server.Requests;

/// <summary>A plain no, which the game doesn't ask again. Whatever the request wrote is taken back.</summary>
public sealed class Refusal(int code, string reason) : Exception(reason)
{
    public const int Unreadable = 400, LoginNeeded = 401, NotAllowed = 403, Unknown = 404, Outdated = 409, TooLarge = 413, Failed = 500;

    /// <summary>What the team service says instead of <see cref="LoginNeeded"/>.</summary>
    public const int Stranger = 9001;

    public int Code => code;
}
