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
    /// <summary>What the server wrote, also when it refused.</summary>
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
