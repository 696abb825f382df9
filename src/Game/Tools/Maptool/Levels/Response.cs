namespace Module_3Match;

public class Response
{
    public const int Success = 200;

    public int code;
    public string? msg;
}

public sealed class Response<T> : Response
{
    public T? data;
}

/// <summary>The number of the level that was saved.</summary>
public sealed class PacketID
{
    public int id;
}
