namespace Velmorra.Server.Requests;

/// <summary>A plain no, which the game doesn't ask again. Whatever the request wrote is taken back.</summary>
public sealed class Refusal(int code, string reason) : Exception(reason)
{
    public const int Unknown = 404, NotAllowed = 403, LoginNeeded = 401, Unreadable = 400;

    public int Code => code;
}
