using System.Text.Json;
using System.Text.Json.Serialization;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>
/// A player's record whose text the disk has changed. What can be read of it goes on, and the player's game brings the rest at
/// the next login. The text is kept too: that game may be gone.
/// </summary>
static class DamagedRow
{
    public const string Table = """
        create table if not exists damaged_record (uid integer not null, found integer not null, record text not null);
        create index if not exists damaged_record_of on damaged_record (uid);
        """;

    static readonly JsonSerializerOptions strict = new(Json.Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>All that a record is written with, also in its lists.</summary>
    static readonly HashSet<string> names = [.. Names(typeof(UserData)).Distinct()];

    public static UserData Read(Call call, int uid, string text)
    {
        try
        {
            return JsonSerializer.Deserialize<UserData>(text, strict)! with { uid = uid };
        }
        catch (JsonException)
        {
            var record = Mend(text, out bool isDamaged) with { uid = uid };
            if (!isDamaged) return record;
            call.Data.Execute("insert into damaged_record values (@0, @1, @2)", uid, call.Now, text);
            call.Data.Execute("update player set record = @1 where uid = @0", uid, Json.Write(record));
            return record;
        }
    }

    static UserData Mend(string text, out bool isDamaged)
    {
        var record = new UserData();
        IEnumerable<string> members = Json.MembersOf(typeof(UserData)).Select(static name => $"$.{name}");
        try
        {
            record = DamagedJson.ReadTorn<UserData>(text, out var leftOut, strict) ?? record;
            isDamaged = !leftOut.TrueForAll(IsOfOtherVersion);
            if (!isDamaged) return Json.Read<UserData>(text)!;
            members = leftOut.Concat(members.Where(place => !text.Contains($"\"{place[2..]}\":", StringComparison.Ordinal)));
        }
        catch (JsonException) { isDamaged = true; }
        UnreadParts.Note(record, [.. members]);
        return record;
    }

    /// <summary>A name that is like none of today's. One with a single wrong letter is damaged.</summary>
    static bool IsOfOtherVersion(string place)
    {
        string name = place[(place.LastIndexOf('.') + 1)..];
        return !names.Any(known => known.Length == name.Length && known.Zip(name).Count(static pair => pair.First != pair.Second) <= 1);
    }

    static IEnumerable<string> Names(Type type) => type.Namespace != typeof(UserData).Namespace ? []
        : Json.Options.GetTypeInfo(type).Properties.SelectMany(static member => Names(member.PropertyType.IsGenericType ? member.PropertyType.GetGenericArguments()[0] : member.PropertyType).Prepend(member.Name));
}
