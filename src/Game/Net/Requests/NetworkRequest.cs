using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>What the game can ask of its server, one operation for each path. Most do nothing while nobody is logged in.</summary>
public static partial class NetworkRequest
{
    static NetworkRequest() => GameLoop.OnReset(static () => doingRequestGameStart = false);

    internal static bool IsOnline => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified;
    internal static bool CanAsk => IsOnline && !string.IsNullOrEmpty(NetworkManager.token);

    public static void RequestGetBuildInfo(Action<ResponsePacket_GetBuildInfo> onSuccess, Action onFail) =>
        NetworkManager.Request("version/getBuildInfo", new ReqBase(), onSuccess, onFail, toLiveServer: true, isAwaited: true);

    /// <summary>The server's clock runs from the moment of the reply: what is done with it may have to wait for a level to end.</summary>
    /// <param name="auth_platform">The kind of account.</param>
    /// <param name="auth_id">Empty for a guest.</param>
    /// <param name="nickname">For a new player.</param>
    /// <param name="onSuccess">Gets the server's copy of the player.</param>
    /// <param name="onFail">Nobody can say whose game it is.</param>
    /// <param name="onRefusal">The server doesn't believe whose the account is.</param>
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
        if (CanAsk) NetworkManager.Request("user/getABTestInfo", new ReqBase(), onSuccess, onFail, isAwaited: true);
        else onFail();
    }

    /// <param name="nickname">The new name.</param>
    /// <param name="onSuccess">Others see it from now on.</param>
    /// <param name="onFail">The server doesn't take it.</param>
    /// <param name="onSilence">Nobody knows.</param>
    public static void RequestSetUserNickname(string nickname, Action? onSuccess, Action? onFail, Action? onSilence) =>
        Ask<ResponseRacket_SetLeagueRankingReward>("user/setUserNickname", new RequestPacket_SetUserNickname { nickname = nickname }, _ => onSuccess?.Invoke(), onFail, onSilence: onSilence);

    public static void RequestRemoveAccount(Action? onSuccesss, Action? onFail, Action? onSilence) => Tell("user/deleteUser", new ReqBase(), onSuccesss, onFail, onSilence);

    /// <summary>For what a player wants to see or have now.</summary>
    static void Ask<T>(string path, ReqBase packet, Action<T>? onSuccess, Action? onFail, bool isPlain = false, Action? onSilence = null)
    {
        if (CanAsk) NetworkManager.Request(path, packet, onSuccess, onFail, isPlain, isAwaited: true, silenceCallBack: onSilence);
    }
}
