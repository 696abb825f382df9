using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>A wrong letter in the name of a member hides it from whoever reads the record.</summary>
static class WrongNames
{
    static readonly JsonSerializerOptions strict = new(Json.Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>All that a record is written with, also in its lists.</summary>
    static readonly HashSet<string> names = [.. Names(typeof(UserData)).Distinct()];

    /// <summary>The places of what can't be read for that; none in a sound text.</summary>
    /// <param name="text">It is JSON.</param>
    /// <param name="player">Loses what stands under such a name.</param>
    public static List<string> FindIn(string text, ref UserData player)
    {
        if (JsonNode.Parse(text) is not JsonObject members) return [];
        var sound = DamagedJson.ReadTorn<UserData>(text, out var leftOut, strict);
        if (leftOut.TrueForAll(IsOfOtherVersion)) return [];
        player = sound!;
        return [.. leftOut.Select(static place => place.Replace("['", ".", StringComparison.Ordinal)).Union(Json.MembersOf(typeof(UserData)).Where(name => !members.ContainsKey(name)).Select(static name => $"$.{name}"))];
    }

    /// <summary>A name that is like none of today's.</summary>
    static bool IsOfOtherVersion(string place)
    {
        string name = place.EndsWith("']", StringComparison.Ordinal) ? place[(place.LastIndexOf("['", StringComparison.Ordinal) + 2)..^2] : place[(place.LastIndexOf('.') + 1)..];
        return !names.Any(known => known.Length == name.Length && known.Zip(name).Count(static pair => pair.First != pair.Second) <= 1);
    }

    static IEnumerable<string> Names(Type type) => type.Namespace != typeof(UserData).Namespace ? []
        : Json.Options.GetTypeInfo(type).Properties.SelectMany(static member => Names(member.PropertyType.IsGenericType ? member.PropertyType.GetGenericArguments()[0] : member.PropertyType).Prepend(member.Name));
}
