using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>Which player it is who logs in.</summary>
/// <param name="IsNew">Whether the player was created by this login.</param>
/// <param name="IsApart">See <see cref="ResponsePacket_Login.is_apart"/>.</param>
sealed record Arrival(PlayerFile Player, bool IsNew, bool IsApart)
{
    /// <summary>
    /// Finds the player of a guest by the device, or creates one. If the server has lost its file, it creates the player whom
    /// the game remembers again, even if the device belongs to another player by now.
    /// </summary>
    public static Arrival OfGuest(RequestPacket_Login packet, Call call)
    {
        bool isLost = PlayerFile.CanReturn(call, packet.known_uid);
        if (!isLost && PlayerFile.FindByDevice(call, packet.device_id) is { } known) return new(known, IsNew: false, IsApart: false);
        int remembered = isLost ? packet.known_uid : packet.uid;
        return new(PlayerFile.Create(call, packet.device_id, remembered, packet.nickname, isGuest: true), IsNew: true, IsApart: false);
    }

    /// <summary>
    /// Finds the player of an account, or of the same person's other account. A new account takes over the game on the device.
    /// If that game already has an account, it is somebody else's, and the new account gets a new player.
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
            // The nickname is this person's own only if it comes from the social network.
            : Begin(remembered: 0, packet.auth_platform == LoginAccount.Facebook ? packet.nickname : null));

        AccountLinks.Add(call, packet.auth_platform, packet.auth_id, player.Record.uid);
        // The player's other account isn't linked if this login's account belongs to another player than the device remembers.
        if ((call.IsLocal || isLost) && (linked == null || linked.Record.uid == packet.known_uid))
            AccountLinks.Add(call, packet.joined_platform, packet.joined_id, player.Record.uid);
        // IsApart doesn't depend on whether the player is new: if this reply gets lost, the next login has to return the same value.
        return new(player, IsNew: known == null, IsApart: isTaken && player.Record.uid != ofDevice!.Record.uid);

        PlayerFile Begin(int remembered, string? nickname, bool isGuest = false) => PlayerFile.Create(call, packet.device_id, remembered, nickname, isGuest);
    }

    /// <summary>
    /// Whether a login may use the account that it names. Nothing proves that the account's id is the sender's own, so it is
    /// believed only from this machine, and from the device that last saved the account's game. If the server has lost that
    /// game, any device that remembers its player may bring it back.
    /// </summary>
    static bool IsBelieved(RequestPacket_Login packet, Call call, PlayerFile? linked, bool isLost) => AccountLinks.IsAccount(packet.auth_platform, packet.auth_id)
        && (call.IsLocal || (linked?.WasSavedBy(packet.device_id) ?? isLost));

    /// <summary>
    /// Finds the player whom the device remembers, if the device has saved that player's game last: the server may have
    /// lost only the link to the account.
    /// </summary>
    static PlayerFile? FindRemembered(RequestPacket_Login packet, Call call) =>
        PlayerFile.Find(call, packet.known_uid) is { } known && known.WasSavedBy(packet.device_id) ? known : null;

    /// <summary>
    /// Finds the player whom a new account joins: the player of another account on this device or, after the server has lost
    /// its file, the player whom this account had before. If the other account's player already has an account of this kind,
    /// the new account is somebody else's and doesn't join.
    /// </summary>
    static PlayerFile? FindJoined(RequestPacket_Login packet, Call call)
    {
        if (AccountLinks.Find(call, packet.joined_platform, packet.joined_id) is { } joined && (call.IsLocal || joined.WasSavedBy(packet.device_id))
            && !AccountLinks.Has(call, joined.Record.uid, packet.auth_platform)) return joined;
        return AccountLinks.Has(call, packet.known_uid) ? PlayerFile.Find(call, packet.known_uid) : null;
    }
}
