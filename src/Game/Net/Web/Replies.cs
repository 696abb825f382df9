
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
    /// <summary>Of a refusal too.</summary>
    public string Text = "";
}
