using System.Text;
using Velmorra.Engine.Graphics;

namespace Velmorra.Network;

/// <summary>The result of a web request.</summary>
public class Response
{
    public bool Success;

    /// <summary>The HTTP status; 0 when nobody answered.</summary>
    public long ResponseCode;
}

public sealed class ResponsePost : Response
{
    /// <summary>The text of the reply, even if the server refused the request.</summary>
    public string Text = "";
}

public sealed class ResponseGet : Response
{
    /// <summary>Null after a failure.</summary>
    public byte[]? Data;

    public string Text => Data == null ? "" : Encoding.UTF8.GetString(Data);
}

public sealed class ResponseGetTexture : Response
{
    /// <summary>Null after a failure.</summary>
    public TexturePage? Texture;
}
