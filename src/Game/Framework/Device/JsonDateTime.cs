namespace Velmorra.Framework;

/// <summary>A moment as a file time; read back in local time.</summary>
public struct JsonDateTime
{
    public long value;

    public static implicit operator DateTime(JsonDateTime time) => DateTime.FromFileTime(time.value);
    public static implicit operator JsonDateTime(DateTime time) => new() { value = time.ToFileTime() };
}

/// <summary>A moment as a file time; read back in universal time. A time of unspecified kind counts as universal.</summary>
public struct JsonDateTimeUtc
{
    public long value;

    public static implicit operator DateTime(JsonDateTimeUtc time) => DateTime.FromFileTimeUtc(time.value);
    public static implicit operator JsonDateTimeUtc(DateTime time) => new() { value = time.ToFileTimeUtc() };
}
