using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>The player who logs in.</summary>
/// <param name="IsNew">Whether this login has created the player.</param>
/// <param name="IsApart">See <see cref="ResponsePacket_Login.is_apart"/>.</param>
sealed record Arrival(PlayerFile Player, bool IsNew, bool IsApart)
{
    /// <summary>
    /// Finds a guest's player by the device, or creates a new player. If the game remembers a player whom the server has lost, creates that
    /// player again, with the same uid.
    /// </summary>
    public static Arrival OfGuest(RequestPacket_Login packet, Call call)
    {
        bool isLost = PlayerFile.CanReturn(call, packet.known_uid);
        if (!isLost && PlayerFile.FindByDevice(call, packet.device_id) is { } known) return new(known, IsNew: false, IsApart: false);
        int remembered = isLost ? packet.known_uid : packet.uid;
        return new(PlayerFile.Create(call, packet.device_id, remembered, packet.nickname, isGuest: true), IsNew: true, IsApart: false);
    }

    /// <summary>
    /// Finds or creates the player of an account. A new account takes over the game on the device. If that game already belongs to another
    /// person's account, the new account gets a new player.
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
            // The nickname may belong to the other person on this device, unless it comes from the social network.
            : Begin(remembered: 0, packet.auth_platform == LoginAccount.Facebook ? packet.nickname : null));

        AccountLinks.Add(call, packet.auth_platform, packet.auth_id, player.Record.uid);
        // Also links the player's other account, if this is the player's own server or has lost the player. Doesn't do so if this login's
        // account belongs to a different player than the device remembers.
        if ((call.IsLocal || isLost) && (linked == null || linked.Record.uid == packet.known_uid))
            AccountLinks.Add(call, packet.joined_platform, packet.joined_id, player.Record.uid);
        // If this reply gets lost, the next login has to return the same value. So IsApart doesn't depend on whether the player is new.
        return new(player, IsNew: known == null, IsApart: isTaken && player.Record.uid != ofDevice!.Record.uid);

        PlayerFile Begin(int remembered, string? nickname, bool isGuest = false) => PlayerFile.Create(call, packet.device_id, remembered, nickname, isGuest);
    }

    /// <summary>
    /// Whether to trust a login with an account. Nothing proves that the account belongs to the sender. So a login is trusted only from
    /// this machine, or from the device that last saved the account's game. If the server has lost that game, any device that remembers its
    /// player may restore it.
    /// </summary>
    static bool IsBelieved(RequestPacket_Login packet, Call call, PlayerFile? linked, bool isLost) => AccountLinks.IsAccount(packet.auth_platform, packet.auth_id)
        && (call.IsLocal || (linked?.WasSavedBy(packet.device_id) ?? isLost));

    /// <summary>
    /// Finds the player that the device remembers, if this device was the last to save that player's game. The server may have lost only
    /// the link to the account.
    /// </summary>
    static PlayerFile? FindRemembered(RequestPacket_Login packet, Call call) =>
        PlayerFile.Find(call, packet.known_uid) is { } known && known.WasSavedBy(packet.device_id) ? known : null;

    /// <summary>
    /// Finds an existing player for a new account. This is the player of another account on this device, unless that player already has an
    /// account of the same kind. Otherwise it is the player that the device remembers, if that player has an account.
    /// </summary>
    static PlayerFile? FindJoined(RequestPacket_Login packet, Call call)
    {
        if (AccountLinks.Find(call, packet.joined_platform, packet.joined_id) is { } joined && (call.IsLocal || joined.WasSavedBy(packet.device_id))
            && !AccountLinks.Has(call, joined.Record.uid, packet.auth_platform)) return joined;
        return AccountLinks.Has(call, packet.known_uid) ? PlayerFile.Find(call, packet.known_uid) : null;
    }
}
