using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Velmorra.Engine.Storage;

/// <summary>
/// The one JSON form of everything stored or sent: members under their declared names and in declared order, compact,
/// nulls written. On reading, a missing member keeps its default and an unknown one is ignored.
/// </summary>
public static class Json
{
    /// <summary>Writes fields and settable properties, those of base classes first.</summary>
    public static readonly JsonSerializerOptions Options = Create(MemberOrder.BasesFirst);

    /// <summary>
    /// Writes all fields, then all properties, even computed ones. In both groups, the type's own members come before the
    /// inherited ones. Some parts of chat messages are sent like this.
    /// </summary>
    public static readonly JsonSerializerOptions OwnFirst = Create(MemberOrder.OwnFirst);

    public static string Write<T>(T value, JsonSerializerOptions? options = null) =>
        JsonSerializer.Serialize(value, TypeOf(value), options ?? Options);

    public static byte[] WriteBytes<T>(T value, JsonSerializerOptions? options = null) =>
        JsonSerializer.SerializeToUtf8Bytes(value, TypeOf(value), options ?? Options);

    /// <summary>Returns null for the text "null". Throws <see cref="JsonException"/> for text that doesn't fit.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options);

    public static T? Read<T>(ReadOnlySpan<byte> utf8) => JsonSerializer.Deserialize<T>(utf8, Options);

    /// <summary>The value as an object tree that keeps the order of its members.</summary>
    public static JsonObject ToTree<T>(T value, JsonSerializerOptions? options = null) =>
        JsonSerializer.SerializeToNode(value, TypeOf(value), options ?? Options)?.AsObject() ?? [];

    public static IEnumerable<string> MembersOf(Type type) =>
        Options.GetTypeInfo(type).Properties.Where(static member => member.Get != null).Select(static member => member.Name);

    /// <summary>The type of the value itself. Without it, a value held as a base class or an interface wouldn't be written whole.</summary>
    static Type TypeOf<T>(T value) => value?.GetType() ?? typeof(T);

    static JsonSerializerOptions Create(Action<JsonTypeInfo> order) => new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { order } },
    };
}
