using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Reads stored JSON that a person or a bad disk may have changed. A value that doesn't fit its type is left out. If it
/// belongs to an entry of a list, the whole entry is left out. Null counts as missing, and everything else is kept.
/// </summary>
public static partial class DamagedJson
{
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    /// <summary>Reads text that a person may have edited. Throws a <see cref="JsonException"/> if it isn't valid JSON.</summary>
    /// <param name="leftOut">The paths of all values that were left out; none if the text is intact.</param>
    public static T? Read<T>(string text, out List<string> leftOut)
    {
        leftOut = [];
        return Fit<T>(JsonNode.Parse(text, documentOptions: strict), leftOut);
    }

    /// <summary>
    /// Reads text that only the program writes. If it is damaged, any letter may be wrong or missing, and as
    /// much as possible is repaired.
    /// </summary>
    /// <param name="leftOut">The paths of all values that were left out, and of missing members that may have been lost.</param>
    /// <param name="isDamaged">Whether anything was wrong with the text, even if nothing had to be left out.</param>
    public static T? ReadTorn<T>(string text, out List<string> leftOut, out bool isDamaged)
    {
        (leftOut, isDamaged) = ([], false);
        string whole = text;
        JsonNode? tree;
        try { tree = JsonNode.Parse(text, documentOptions: strict); }
        catch (JsonException)
        {
            isDamaged = true;
            whole = TornJson.Mend(text, leftOut);
            tree = WrongNames.Untwin(whole, typeof(T), leftOut);
        }
        isDamaged |= WrongNames.Mend(tree, typeof(T));
        if (tree is JsonObject members && (whole != text || leftOut.Count > 0))
            leftOut.AddRange(Json.MembersOf(typeof(T)).Where(name => !members.ContainsKey(name)).Select(static name => $"$.{name}"));
        var read = Fit<T>(tree, leftOut);
        isDamaged |= leftOut.Count > 0;
        return read;
    }

    static T? Fit<T>(JsonNode? tree, List<string> leftOut)
    {
        RemoveNulls(tree, leftOut);
        while (true)
        {
            try { return tree.Deserialize<T>(Json.Options); }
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

    /// <summary>
    /// Removes the value at a path. If the value belongs to an entry of a list, the whole entry is removed. False if there
    /// is no such value, or if the path means the whole text.
    /// </summary>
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
