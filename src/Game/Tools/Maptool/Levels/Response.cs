using System.Text.Json.Serialization;

namespace Module_3Match;

public class Response
{
    public const int Success = 200;

    public int code;
    public string? msg;

    /// <summary>Whether the request succeeded. If the reply is to bring data, that must be there too.</summary>
    public virtual bool IsSuccess => code == Success;
}

public sealed class Response<T> : Response
{
    public T? data;

    public override bool IsSuccess => base.IsSuccess && data != null;
}

/// <summary>A level file that can't be read, and why.</summary>
public sealed class DamagedLevel
{
    public string file = "", why = "";
}

/// <summary>The reply to a save, with the number of the saved level.</summary>
public sealed class PacketID
{
    public int id;

    /// <summary>Notes for the user about the saved level, one a line: that the game can't use it yet, for example. Null for none.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? notes;
}
