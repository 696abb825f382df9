
namespace Velmorra.Network;

/// <summary>What came of a web request.</summary>
public class Response
{
    public bool Success;

    /// <summary>The HTTP status; 0 when nobody answered.</summary>
    public long ResponseCode;
}

public sealed class ResponsePost : Response
{
    /// <summary>What the server wrote, also when it refused.</summary>
    public string Text = "";
}
