using Velmorra.Chat.Feature;
using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.Chat;

/// <summary>The address of the chat's server, and the player's identity there. Both come from the authentication service.</summary>
public static class VelmoChat
{
    const int UsualLimit = 200;

    /// <summary>Asks for a new token when the chat's server rejects <see cref="_token"/>.</summary>
    internal static readonly SignatureDoubt Doubt = new();

    static VelmoChat() => GameLoop.OnReset(static () =>
    {
        Clear();
        Doubt.Settle();
        SetMessageLimitLength(UsualLimit);
    });

    /// <summary>The maximum length of a text.</summary>
    public static int MessageLimitLength { get; private set; } = UsualLimit;

    internal static long _uid { get; private set; }
    internal static string _guildWebSocketUrl { get; private set; } = "";
    internal static string _appId { get; private set; } = "";
    internal static string _token { get; private set; } = "";

    static bool IsAddress => _guildWebSocketUrl.StartsWith("ws", StringComparison.Ordinal);

    public static void SetUID(long uid) => _uid = uid;
    public static void SetGuildWebSocketUrl(string? url) => _guildWebSocketUrl = url ?? "";
    public static void SetAppId(string id) => _appId = id;
    public static void SetToken(string token) => _token = token;
    public static void SetMessageLimitLength(int length) => MessageLimitLength = length;

    public static void Clear()
    {
        _uid = 0;
        _guildWebSocketUrl = _appId = _token = "";
    }

    public static bool IsPossibleConnectChat() => _appId != "" && _token != "" && _uid != 0 && IsAddress;

    /// <summary>
    /// Creates a connection to a team's chat, without opening it. Null if something is missing, such as the server's address.
    /// </summary>
    public static IChat? CreateGuildChat(string nickname, string guildChannel)
    {
        string? fault = !IsAddress ? $"WebSocketUrl 오류 : {_guildWebSocketUrl}"
            : nickname == "" ? "nickname 오류"
            : guildChannel == "" ? "channel 오류"
            : _uid == 0 ? "uid 오류"
            : _appId == "" ? "app id 오류"
            : null;
        if (fault == null) return new ChatImpl(nickname, guildChannel);
        Log.Error($"[Chat] {fault}");
        return null;
    }
}
