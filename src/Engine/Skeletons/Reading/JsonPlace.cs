using System.Buffers;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>A value in a JSON file that is written by hand. Errors in it are reported with the file and the place.</summary>
readonly struct JsonPlace(string file, JsonNode? node, JsonNode? parent = null, string name = "")
{
    static readonly JsonDocumentOptions options = new()
    {
        AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip, AllowDuplicateProperties = false,
    };

    public static JsonPlace Parse(string file, string text)
    {
        try { return new(file, JsonNode.Parse(text, null, options)); }
        catch (JsonException error) { throw new InvalidDataException($"{file}: {error.Message}", error); }
    }

    public bool Exists => node != null;
    public bool IsText => node?.GetValueKind() == JsonValueKind.String;
    public bool IsList => node is JsonArray;

    public InvalidDataException Error(string what) => new($"{file}, {(Path is "" ? "top" : Path)}: {what}");

    /// <summary>
    /// Where the value stands in the file or, if it is missing, where it should stand. It is worked out only when an error
    /// needs it.
    /// </summary>
    string Path => node != null ? PathOf(node) : Below(parent, name);

    static string PathOf(JsonNode node) => node.Parent switch
    {
        JsonArray list => $"{PathOf(list)}[{node.GetElementIndex()}]",
        JsonObject members => Below(members, node.GetPropertyName()),
        _ => "",
    };

    static string Below(JsonNode? members, string name) => members == null || PathOf(members) is "" ? name : $"{PathOf(members)}/{name}";

    public JsonPlace this[string member] => new(file, (node as JsonObject)?[member], node, member);

    public string Text => IsText ? node!.GetValue<string>() : throw Error("here should be a text");

    public float Number => node is JsonValue value && value.TryGetValue(out float number) ? number : throw Error("here should be a number");

    public float Or(float missing) => Exists ? Number : missing;

    /// <summary>Reads a list of two numbers.</summary>
    public Vector2 Pair
    {
        get
        {
            var list = List;
            return list.Count == 2 ? new(list[0].Number, list[1].Number) : throw Error("here should be two numbers");
        }
    }

    public Vector2 Or(Vector2 missing) => Exists ? Pair : missing;

    public Color Color => IsText && Color.TryParse(Text, out var color) ? color : throw Error("here should be a colour like #ff8800");

    public List<JsonPlace> List
    {
        get
        {
            if (node is not JsonArray array) throw Error("here should be a list");
            string from = file;
            return [.. array.Select(item => new JsonPlace(from, item, array))];
        }
    }

    /// <summary>All members in the order of the file; none if there is nothing here.</summary>
    public List<(string Name, JsonPlace Value)> Members
    {
        get
        {
            if (!Exists) return [];
            if (node is not JsonObject found) throw Error("here should be names with values");
            var self = this;
            return [.. found.Select(member => (member.Key, self[member.Key]))];
        }
    }

    /// <summary>The entries of a list, or a single value as the only entry.</summary>
    public List<JsonPlace> OneOrMore => IsList ? List : [this];

    public void Allow(params ReadOnlySpan<string> names)
    {
        foreach (var (name, value) in Members)
            if (!names.Contains(name)) throw value.Error($"unknown; there are {string.Join(", ", names)}");
    }
}
