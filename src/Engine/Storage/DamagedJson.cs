using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Reads stored text that a person or a bad disk has changed: what doesn't fit its place is left out, an entry of a list as a
/// whole, and null counts as nothing. The rest holds.
/// </summary>
public static partial class DamagedJson
{
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    /// <summary>Throws a <see cref="JsonException"/> for text of which nothing can be read.</summary>
    /// <param name="leftOut">The places of what was left out; none in a sound text.</param>
    public static T? Read<T>(string text, out List<string> leftOut)
    {
        leftOut = [];
        return Fit<T>(JsonNode.Parse(text, documentOptions: strict), leftOut, Json.Options);
    }

    /// <summary>For what no person writes: letters may be wrong or missing anywhere.</summary>
    /// <param name="leftOut">Names also what the text may have had, and now lacks.</param>
    /// <param name="options">Others than those of everything stored.</param>
    public static T? ReadTorn<T>(string text, out List<string> leftOut, JsonSerializerOptions? options = null)
    {
        leftOut = [];
        JsonNode? tree;
        try { tree = JsonNode.Parse(text, documentOptions: strict); }
        catch (JsonException)
        {
            using var mended = JsonDocument.Parse(TornJson.Mend(text, leftOut));
            tree = WithoutTwins(mended.RootElement);
            if (tree is JsonObject members) leftOut.AddRange(Json.MembersOf(typeof(T)).Where(name => !members.ContainsKey(name)).Select(static name => $"$.{name}"));
        }
        return Fit<T>(tree, leftOut, options ?? Json.Options);
    }

    /// <summary>Of members with one name nobody knows which was meant: none of them is left.</summary>
    static JsonNode? WithoutTwins(JsonElement part) => part.ValueKind switch
    {
        JsonValueKind.Object => new JsonObject(part.EnumerateObject().GroupBy(static member => member.Name).Where(static twins => twins.Count() == 1)
            .Select(static member => KeyValuePair.Create(member.Key, WithoutTwins(member.Single().Value)))),
        JsonValueKind.Array => new JsonArray([.. part.EnumerateArray().Select(WithoutTwins)]),
        JsonValueKind.Null => null,
        _ => JsonValue.Create(part.Clone()),
    };

    static T? Fit<T>(JsonNode? tree, List<string> leftOut, JsonSerializerOptions options)
    {
        RemoveNulls(tree, leftOut);
        while (true)
        {
            try { return tree.Deserialize<T>(options); }
            catch (JsonException error) when (Remove(tree, error.Path ?? "")) { leftOut.Add(error.Path!); }
        }
    }

    static void RemoveNulls(JsonNode? tree, List<string> leftOut)
    {
        if (tree is JsonObject members)
        {
            foreach (var (name, value) in members.ToArray())
                if (value == null) members.Remove(name);
                else RemoveNulls(value, leftOut);
        }
        else if (tree is JsonArray entries)
        {
            for (int i = entries.Count - 1; i >= 0; i--)
            {
                RemoveNulls(entries[i], leftOut);
                if (entries[i] != null) continue;
                leftOut.Add($"{entries.GetPath()}[{i}]");
                entries.RemoveAt(i);
            }
        }
    }

    /// <summary>False for what isn't there, or is all there is.</summary>
    static bool Remove(JsonNode? tree, string path)
    {
        Action? remove = null;
        bool isEntry = false;
        foreach (Match step in Step().Matches(path))
        {
            var (parent, name) = (tree, step.Groups["name"].Value);
            if (parent is JsonArray entries && int.TryParse(step.Groups["index"].Value, out int index) && index < entries.Count)
            {
                (tree, remove, isEntry) = (entries[index], () => entries.RemoveAt(index), true);
            }
            else if (parent is JsonObject members && members.TryGetPropertyValue(name, out tree))
            {
                if (!isEntry) remove = () => members.Remove(name);
            }
            else return false;
        }
        remove?.Invoke();
        return remove != null;
    }

    [GeneratedRegex(@"\.(?<name>[^.\[\]]+)|\['(?<name>.*?)'\]|\[(?<index>\d+)\]")]
    private static partial Regex Step();
}
