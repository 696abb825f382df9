using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>Whose game goes on when somebody logs in.</summary>
/// <param name="IsNew">It begins with this login.</param>
/// <param name="IsApart">See <see cref="ResponsePacket_Login.is_apart"/>.</param>
sealed record Arrival(PlayerFile Player, bool IsNew, bool IsApart)
{
    /// <summary>A guest has no other key than the device, which may remember several players of a file that was lost.</summary>
    public static Arrival OfGuest(RequestPacket_Login packet, Call call)
    {
        bool isLost = PlayerFile.CanReturn(call, packet.known_uid);
        if (!isLost && PlayerFile.FindByDevice(call, packet.device_id) is { } known) return new(known, IsNew: false, IsApart: false);
        int remembered = isLost ? packet.known_uid : packet.uid;
        return new(PlayerFile.Create(call, packet.device_id, remembered, packet.nickname, isGuest: true), IsNew: true, IsApart: false);
    }

    /// <summary>
    /// An account has its own player, or joins that of the player's other account. A new one takes the device's game; but only the first does,
    /// and who comes after it is somebody else.
    /// </summary>
    public static Arrival OfAccount(RequestPacket_Login packet, Call call)
    {
        bool isLost = PlayerFile.CanReturn(call, packet.known_uid);
        var linked = AccountLinks.Find(call, packet.auth_platform, packet.auth_id) ?? FindRemembered(packet, call);
        if (!IsBelieved(packet, call, linked, isLost)) throw new Refusal(Refusal.NotAllowed, "Nothing proves who that is");
        var ofDevice = PlayerFile.FindByDevice(call, packet.device_id);
        bool isTaken = ofDevice != null && AccountLinks.Has(call, ofDevice.Record.uid);

        var known = linked ?? FindJoined(packet, call) ?? (isLost || isTaken ? null : ofDevice);
        var player = known
            ?? (isLost ? Begin(packet.known_uid, packet.nickname, isGuest: packet.known_uid == packet.guest_uid)
            : !isTaken ? Begin(packet.uid, packet.nickname)
            // Only the network knows the name of somebody who hasn't played yet.
            : Begin(remembered: 0, packet.auth_platform == LoginAccount.Facebook ? packet.nickname : null));

        AccountLinks.Add(call, packet.auth_platform, packet.auth_id, player.Record.uid);
        // The device may remember another game of the account than it has by now.
        if ((call.IsLocal || isLost) && (linked == null || linked.Record.uid == packet.known_uid))
            AccountLinks.Add(call, packet.joined_platform, packet.joined_id, player.Record.uid);
        // Also at the next try, should this answer get lost.
        return new(player, IsNew: known == null, IsApart: isTaken && player.Record.uid != ofDevice!.Record.uid);

        PlayerFile Begin(int remembered, string? nickname, bool isGuest = false) => PlayerFile.Create(call, packet.device_id, remembered, nickname, isGuest);
    }

    /// <summary>
    /// Nothing proves an account's id. So only this machine is believed, and the device that has saved the account's game last. Where the
    /// server has lost that game, whoever remembers its number may bring it back: nobody else has either.
    /// </summary>
    static bool IsBelieved(RequestPacket_Login packet, Call call, PlayerFile? linked, bool isLost) => AccountLinks.IsOne(packet.auth_platform, packet.auth_id)
        && (call.IsLocal || (linked?.WasSavedBy(packet.device_id) ?? isLost));

    /// <summary>The server may have lost the account alone: the device that has saved its game last still knows whose that is.</summary>
    static PlayerFile? FindRemembered(RequestPacket_Login packet, Call call) =>
        PlayerFile.Find(call, packet.known_uid) is { } known && known.WasSavedBy(packet.device_id) ? known : null;

    /// <summary>
    /// Whom a new account joins: its player is playing with one of the other kind already, or both had one game before the server lost its file.
    /// Where that player has one of this kind too, it is somebody else who comes.
    /// </summary>
    static PlayerFile? FindJoined(RequestPacket_Login packet, Call call)
    {
        if (AccountLinks.Find(call, packet.joined_platform, packet.joined_id) is { } joined && (call.IsLocal || joined.WasSavedBy(packet.device_id))
            && !AccountLinks.Has(call, joined.Record.uid, packet.auth_platform)) return joined;
        return AccountLinks.Has(call, packet.known_uid) ? PlayerFile.Find(call, packet.known_uid) : null;
    }
}
