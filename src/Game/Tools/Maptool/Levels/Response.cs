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

/// <summary>A file of a level that can't be read.</summary>
public sealed class DamagedLevel
{
    public string file = "", why = "";
}

/// <summary>The number of the level that was saved.</summary>
public sealed class PacketID
{
    public int id;
}
