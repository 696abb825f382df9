using System.Text.Json;
using System.Text.Json.Serialization;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server.Access;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>
/// Repairs a player's record after damage to the disk. Keeps everything that is readable. The player's game sends the missing parts at the
/// next login. The damaged text is kept too, in case that game no longer exists.
/// </summary>
static class DamagedRow
{
    public const string Table = """
        create table if not exists damaged_record (uid integer not null, found integer not null, record text not null);
        create index if not exists damaged_record_of on damaged_record (uid);
        """;

    static readonly JsonSerializerOptions strict = new(Json.Options)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, AllowDuplicateProperties = false,
    };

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
            // The server knows the uid, and counts the saves anew. If the count were noted as missing, the player's devices couldn't tell whose
            // record is the latest.
            record.unread_list?.RemoveAll(static part => part is nameof(UserData.uid) or nameof(UserData.sync_version));
            call.Data.Execute("insert into damaged_record values (@0, @1, @2)", uid, call.Now, text);
            call.Data.Execute("update player set record = @1 where uid = @0", uid, Json.Write(record));
            Sessions.OutdateAll(call, uid);
            return record;
        }
    }

    static UserData Mend(string text, out bool isDamaged)
    {
        try
        {
            var record = DamagedJson.ReadTorn<UserData>(text, out var leftOut, out isDamaged) ?? new();
            UnreadParts.Note(record, leftOut);
            return record;
        }
        catch (JsonException)
        {
            isDamaged = true;
            var lost = new UserData();
            UnreadParts.Note(lost, [.. Json.MembersOf(typeof(UserData)).Select(static name => $"$.{name}")]);
            return lost;
        }
    }
}
