using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>
/// What the game can ask of its server, one operation for each path. Most do nothing while the game is offline or not logged in.
/// </summary>
public static partial class NetworkRequest
{
    static NetworkRequest() => GameLoop.OnReset(static () => doingRequestGameStart = false);

    internal static bool IsOnline => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified;
    internal static bool CanAsk => IsOnline && !string.IsNullOrEmpty(NetworkManager.token);

    public static void RequestGetBuildInfo(Action<ResponsePacket_GetBuildInfo> onSuccess, Action onFail) =>
        NetworkManager.Request("version/getBuildInfo", new ReqBase(), onSuccess, onFail, toLiveServer: true, isAwaited: true);

    /// <summary>
    /// Logs in. <see cref="ServerTime"/> is set as soon as the reply comes. The rest of the reply may have to wait until a running level is
    /// over.
    /// </summary>
    /// <param name="auth_platform">The kind of account: "guest", "facebook" or "apple".</param>
    /// <param name="auth_id">The account's id; empty for a guest.</param>
    /// <param name="nickname">The name that a new player gets.</param>
    /// <param name="onSuccess">Gets the reply, with the server's copy of the player's record.</param>
    /// <param name="onFail">Called if no usable reply has come.</param>
    /// <param name="onRefusal">Called if the server doesn't accept that the account is the player's.</param>
    public static void RequestLogin(string auth_platform, string auth_id, string nickname,
        Action<ResponsePacket_Login> onSuccess, Action onFail, Action? onRefusal = null)
    {
        var account = new LoginAccount(auth_platform, auth_id);
        var joined = KnownPlayers.FindJoined(account);
        NetworkManager.Request("user/login", new RequestPacket_Login
        {
            auth_platform = auth_platform,
            auth_id = auth_id,
            known_uid = KnownPlayers.Of(account),
            guest_uid = KnownPlayers.Of(LoginAccount.Guest),
            joined_platform = joined?.Platform ?? "",
            joined_id = joined?.Id ?? "",
            nickname = nickname,
            push_id = NetNeeds.Witness.PushId,
        }, (ResponsePacket_Login reply) =>
        {
            if (reply is not { user_info: { uid: not 0 } player, token: not null })
            {
                onFail();
                return;
            }
            ServerTime.SetServerTime(reply.server_time, reply.server_timezone);
            KnownPlayers.Note(account, player.uid);
            onSuccess(reply);
        }, onFail, isAwaited: true, notAllowedCallBack: onRefusal);
    }

    public static void RequestSave(JsonObject userData, Action? onSuccess, Action? onFail)
    {
        if (!CanAsk) return;
        NetworkManager.Request("user/save", new RequestPacket_Save { auth_platform = NetworkManager.auth_platform, user_info = userData }, onSuccess, onFail);
    }

    public static void RequestGetABTestInfo(Action<ResponsePacket_ABTestInfo> onSuccess, Action onFail)
    {
        if (CanAsk) Ask("user/getABTestInfo", new(), onSuccess, onFail);
        else onFail();
    }

    /// <param name="nickname">The new name.</param>
    /// <param name="onSuccess">Called when the server has accepted the name. Others see the name from now on.</param>
    /// <param name="onFail">Called if the server refuses the name.</param>
    /// <param name="onSilence">Called if no answer comes. The server may have changed the name or not.</param>
    public static void RequestSetUserNickname(string nickname, Action? onSuccess, Action? onFail, Action? onSilence) =>
        Ask<ResponseRacket_SetLeagueRankingReward>("user/setUserNickname",
            new RequestPacket_SetUserNickname { nickname = nickname },
            _ => onSuccess?.Invoke(), onFail, onSilence: onSilence);

    public static void RequestRemoveAccount(Action? onSuccesss, Action? onFail, Action? onSilence) =>
        Tell("user/deleteUser", new ReqBase(), onSuccesss, onFail, onSilence);

    /// <summary>
    /// Sends a request whose answer the player waits for. Does nothing, and calls nothing back, while the game is offline or not
    /// logged in.
    /// </summary>
    static void Ask<T>(string path, ReqBase packet, Action<T>? onSuccess, Action? onFail, bool isPlain = false, Action? onSilence = null)
    {
        if (CanAsk) NetworkManager.Request(path, packet, ForAsker(onSuccess), ForAsker(onFail), isPlain, isAwaited: true, silenceCallBack: ForAsker(onSilence));
    }

    /// <summary>
    /// Makes a callback do nothing if another player has logged in since the request. The answer isn't about that player, and whoever waited
    /// for it has gone with the former player's lobby.
    /// </summary>
    static Action<T>? ForAsker<T>(Action<T>? callback)
    {
        var isStillHere = PlayerDataManager.WatchPlayer();
        return callback == null ? null : answer =>
        {
            if (isStillHere()) callback(answer);
        };
    }

    /// <inheritdoc cref="ForAsker{T}"/>
    static Action? ForAsker(Action? callback)
    {
        var isStillHere = PlayerDataManager.WatchPlayer();
        return callback == null ? null : () =>
        {
            if (isStillHere()) callback();
        };
    }
}
