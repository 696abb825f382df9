using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Corrects the names of JSON members in which letters are wrong. Without this, such a member would be missed or taken for
/// another one. The right name is a similar one that the type has and the text lacks. If there is none, the name is kept: it
/// comes from another version of the program.
/// </summary>
public static class WrongNames
{
    /// <summary>How many letters of a name may be wrong. It is two, because a wrong backslash takes the next letter with it.</summary>
    const int MostWrong = 2;

    /// <summary>
    /// Reads text in which two members may have the same name, because a letter of one is wrong. The order in which members
    /// are written tells which is which. Where it can't tell, both members are left out. If they belong to an entry of a
    /// list, the whole entry is left out.
    /// </summary>
    /// <param name="text">JSON that is sound but for its names.</param>
    /// <param name="type">The type of the value that the text holds.</param>
    /// <param name="leftOut">Gets the paths of the members that are lost.</param>
    internal static JsonNode? Untwin(string text, Type type, List<string> leftOut)
    {
        using var document = JsonDocument.Parse(text);
        return Untwin(document.RootElement, Json.Options.GetTypeInfo(type), "$", leftOut);
    }

    /// <summary>Corrects all wrong names in a tree of JSON. True if there were any.</summary>
    public static bool Mend(JsonNode? tree, Type type)
    {
        if (tree is not (JsonObject or JsonArray)) return false;
        var (info, isMended) = (Json.Options.GetTypeInfo(type), false);
        if (tree is JsonArray entries && info.ElementType is { } kind)
            foreach (var entry in entries) isMended |= Mend(entry, kind);
        if (tree is not JsonObject members || info.Kind != JsonTypeInfoKind.Object) return isMended;
        List<string>? unknown = null;
        foreach (var (name, value) in members)
        {
            if (info.Properties.FirstOrDefault(member => member.Name == name) is { } known) isMended |= Mend(value, known.PropertyType);
            else (unknown ??= []).Add(name);
        }
        foreach (string wrong in unknown ?? [])
        {
            if (FindMeant(info, wrong, members.ContainsKey) is not { } meant) continue;
            var value = members[wrong];
            members.Remove(wrong);
            members[meant.Name] = value;
            Mend(value, meant.PropertyType);
            isMended = true;
        }
        return isMended;
    }

    internal static bool IsLike(string name, string other)
    {
        int start = name.AsSpan().CommonPrefixLength(other), end = 0, shorter = Math.Min(name.Length, other.Length);
        while (end < shorter - start && name[^(end + 1)] == other[^(end + 1)]) end++;
        return Math.Max(name.Length, other.Length) - start - end <= MostWrong;
    }

    static JsonPropertyInfo? FindMeant(JsonTypeInfo? type, string wrong, Predicate<string> isThere) =>
        type?.Properties.FirstOrDefault(member => member.Get != null && !isThere(member.Name) && IsLike(member.Name, wrong));

    static JsonNode? Untwin(JsonElement part, JsonTypeInfo? type, string place, List<string> leftOut) => part.ValueKind switch
    {
        JsonValueKind.Object => UntwinMembers([.. part.EnumerateObject()], type, place, leftOut),
        JsonValueKind.Array => UntwinEntries([.. part.EnumerateArray()], type, place, leftOut),
        JsonValueKind.Null => null,
        _ => JsonValue.Create(part.Clone()),
    };

    static JsonArray UntwinEntries(List<JsonElement> entries, JsonTypeInfo? type, string place, List<string> leftOut)
    {
        var (sound, kind) = (new JsonArray(), TypeOf(type?.ElementType));
        for (int i = 0; i < entries.Count; i++)
        {
            int before = leftOut.Count;
            var entry = Untwin(entries[i], kind, $"{place}[{i}]", leftOut);
            if (leftOut.Count == before) sound.Add(entry);
        }
        return sound;
    }

    static JsonObject UntwinMembers(List<JsonProperty> members, JsonTypeInfo? type, string place, List<string> leftOut)
    {
        var names = members.ConvertAll(static member => member.Name);
        foreach (var twins in names.Index().GroupBy(static member => member.Item).Where(static twins => twins.Count() > 1).ToArray())
        {
            string[] meant = Order(type, twins.Key, FindMeant(type, twins.Key, names.Contains)?.Name);
            bool isClear = meant.Length == twins.Count();
            foreach (var ((at, _), i) in twins.Select(static (member, i) => (member, i))) names[at] = isClear ? meant[i] : "";
            if (!isClear) leftOut.Add($"{place}.{twins.Key}");
        }
        var sound = new JsonObject();
        foreach (var (i, name) in names.Index())
        {
            if (name == "") continue;
            var known = type?.Properties.FirstOrDefault(member => member.Name == name);
            sound[name] = Untwin(members[i].Value, TypeOf(known?.PropertyType), $"{place}.{name}", leftOut);
        }
        return sound;
    }

    static string[] Order(JsonTypeInfo? type, string name, string? other) =>
        other == null ? [] : [.. type!.Properties.Select(static member => member.Name).Where(known => known == name || known == other)];

    static JsonTypeInfo? TypeOf(Type? type) => type == null ? null : Json.Options.GetTypeInfo(type);
}
