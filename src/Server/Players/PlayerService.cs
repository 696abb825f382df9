using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Access;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Players;

/// <summary>Logs players in, keeps their records, and renames or deletes them.</summary>
sealed class PlayerService(ServerOptions options, ShippedTables tables, IReadOnlyList<IGreeter> greeters, IFarewell farewell) : Service
{
    readonly Trial trial = new(tables);

    public override string Tables => PlayerFile.Table + Profile.Table(tables.LastLevel) + AccountLinks.Table;

    public override string Mending => PlayerFile.Mending;

    public override void AddTo(Routes routes)
    {
        routes.AddOpen<RequestPacket_Login>("user/login", LogIn);
        routes.Add<RequestPacket_Save>("user/save", Save);
        routes.Add<RequestPacket_SetUserNickname>("user/setUserNickname", Rename);
        routes.Add<ReqBase>("user/deleteUser", Delete);
        routes.Add<ReqBase>("user/getABTestInfo", (_, call) => trial.Of(call.Player));
    }

    object LogIn(RequestPacket_Login packet, Call call)
    {
        if (string.IsNullOrEmpty(packet.device_id)) throw new Refusal(Refusal.Unreadable, "A guest without a device");
        var (player, isNew, isApart) = packet.auth_platform == LoginAccount.GuestPlatform ? Arrival.OfGuest(packet, call) : Arrival.OfAccount(packet, call);
        var reply = new ResponsePacket_Login
        {
            user_info = player.Record with { stage = options.IsStaging ? UserData.Staging : null },
            user_pu_tier = SpendingTier(player.Record),
            is_new = isNew,
            is_apart = isApart,
            is_deleted = PlayerFile.IsDeleted(call, packet.uid),
            token = Sessions.Begin(call, player.Record.uid),
            created_at = Time(player.Created),
            last_access_at = Time(call.Now),
            server_time = (int)call.Now,
            server_timezone = "UTC",
        };
        foreach (var greeter in greeters) greeter.Greet(reply, call with { Player = player.Record.uid });
        PlayerFile.See(call, player.Record.uid);
        return reply;
    }

    /// <summary>
    /// A number from 0 up, which is higher for players who buy more often. The game uses it to arrange the shop and to choose offers.
    /// </summary>
    static int SpendingTier(UserData record)
    {
        const int highest = SpecDataManager.SpendingTiers - 1;
        return (int)Math.Min(highest,
            record.user_shop_period_list.Sum(static goods => Math.Clamp((long)goods.purchase_count + goods.earlier_count, 0, highest)));
    }

    /// <summary>
    /// Adds a game's changes to the player's record. Refuses them if the game doesn't know the latest record. Each save contains all
    /// changes that no reply has confirmed yet, so a save that arrives late adds nothing new.
    /// </summary>
    static object Save(RequestPacket_Save packet, Call call)
    {
        var player = PlayerFile.Get(call, call.Player);
        // Saves count as visits too, because a game may stay open for days without a new login.
        PlayerFile.See(call, call.Player);
        if (packet.user_info is not { } difference || packet.device_id == null) throw new Refusal(Refusal.Unreadable, "Nothing to save, or no device");
        // A game may repeat a save after somebody else has logged in.
        if (difference[nameof(UserData.uid)] is JsonValue uid && !(uid.TryGetValue(out int named) && named == call.Player))
            throw new Refusal(Refusal.NotAllowed, "Another player's record");
        var changed = RecordMerge.Apply(player.Record, difference);
        if (!Sessions.KnowsRecord(call)) throw new Refusal(Refusal.Outdated, "Another device has saved since");
        // A backup of the server's file was restored. After a new login, the game sends all that the backup lacks.
        if (difference[UserData.KnownVersion] is JsonValue known && known.TryGetValue(out int version) && version > player.Record.sync_version)
            throw new Refusal(Refusal.Outdated, "The server has lost earlier saves");
        if (changed.sync_version > player.Record.sync_version)
        {
            PlayerFile.Store(call, changed, packet.device_id);
            Sessions.OutdateOthers(call);
        }
        else if (!player.WasSavedBy(packet.device_id)) throw new Refusal(Refusal.Outdated, "Another device has saved since");
        return new object();
    }

    static object Rename(RequestPacket_SetUserNickname packet, Call call)
    {
        if (!Nicknames.IsAllowed(packet.nickname)) throw new Refusal(Refusal.NotAllowed, "No name for a player");
        PlayerFile.Rename(call, packet.nickname);
        return new object();
    }

    object Delete(ReqBase packet, Call call)
    {
        farewell.SayGoodbye(call);
        PlayerFile.Delete(call);
        return new object();
    }

    static DateTime Time(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;
}
