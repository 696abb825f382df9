using System.Text.Json.Serialization;

namespace Module_3Match;

public class Response
{
    public const int Success = 200;

    public int code;
    public string? msg;

    /// <summary>Whether it says yes, and brings what was asked for.</summary>
    public virtual bool IsSuccess => code == Success;
}

public sealed class Response<T> : Response
{
    public T? data;

    public override bool IsSuccess => base.IsSuccess && data != null;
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

    /// <summary>What else there is to know, a line each: that the game can't have it yet, for one.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? notes;
}
