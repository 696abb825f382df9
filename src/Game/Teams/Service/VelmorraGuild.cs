using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Guild.Net;
using Velmorra.Net;
using Velmorra.Network;

namespace Velmorra.Guild;

/// <summary>
/// Sends requests to the team service. Each method returns the reply and its code. If a notice was then sent to the chat, the code tells
/// whether the chat has accepted it. Without a readable answer, the reply is null.
/// </summary>
public static partial class VelmorraGuild
{
    /// <summary>
    /// How long to wait for the chat's server to accept a notice. This is shorter than for other requests, because a notice matters less.
    /// </summary>
    static readonly TimeSpan patienceForNotices = TimeSpan.FromSeconds(2);

    static readonly Dictionary<string, string?> _dicHeader = [];
    static readonly SignatureDoubt doubt = new();

    static GuildAsset? asset;
    static string _pushUrl = "";

    static VelmorraGuild() => GameLoop.OnReset(ReloadDomain);

    /// <summary>
    /// The address of the team service. If the settings don't name one, this is the server that the player is logged in to.
    /// </summary>
    static string _url => asset is { UrlProduction: not "" and var named } ? named : GameConfig.gameServerURL;

    public static void ReloadDomain()
    {
        asset = null;
        _pushUrl = "";
        _dicHeader.Clear();
        doubt.Settle();
    }

    public static void RuntimeInit() => asset = GuildAsset.GetFromResources();

    public static void SetJWT(string jwt)
    {
        _dicHeader.Clear();
        _dicHeader["Authorization"] = jwt;
    }

    public static void SetPushUrl(string? url) => _pushUrl = url ?? "";

    /// <summary>
    /// Sends a notice about a member to the team's chat. Our own server ignores it, because it has already told the team. The change in the
    /// team stays valid even if the notice fails.
    /// </summary>
    public static async Task<EnumErrorCode> SendToChatServer(CommonChatData chatData) =>
        (await Post<GuildNoticeRes>(_pushUrl, "/push/guildNotice", Json.Write(chatData.chat_data), patienceForNotices)).Code;

    static Task<(T? Reply, EnumErrorCode Code)> Ask<T>(string path, object request) where T : AbstractRes =>
        Post<T>(_url, path, Json.Write(request), NetworkManager.Patience);

    static async Task<(T? Reply, EnumErrorCode Code)> AskAndTell<T>(string path, object request) where T : MembershipRes
    {
        var (reply, code) = await Ask<T>(path, request);
        if (code != EnumErrorCode.SUCCESS || reply!.data is not { chat_data: not null } notice) return (reply, code);
        return (reply, await SendToChatServer(notice));
    }

    static async Task<(T? Reply, EnumErrorCode Code)> Post<T>(string server, string path, string body, TimeSpan patience) where T : AbstractRes
    {
        if (!Uri.TryCreate(server, UriKind.Absolute, out _)) return (null, EnumErrorCode.UNKNOWN);
        var answer = await WebRequest.Post(AuthConvert.CombineUri(server, path), body, _dicHeader, patience);
        var reply = await Async.OnWorker(() => CheckPacketValidation<T>(answer.Text));
        if (reply.Item2 == EnumErrorCode.NOT_EXIST_USER) doubt.Raise();
        else if (reply.Item1 != null) doubt.Settle();
        return reply;
    }

    /// <summary>Reads a reply. The code in the reply counts, not the HTTP status, because a refusal may come with an HTTP error.</summary>
    static (T?, EnumErrorCode) CheckPacketValidation<T>(string packet) where T : AbstractRes
    {
        try
        {
            if (packet != "" && Json.Read<T>(packet) is { } reply) return (reply, (EnumErrorCode)reply.code);
        }
        catch (JsonException error)
        {
            Log.Warning($"The team service answered with what is no {typeof(T).Name}: {error.Message}");
        }
        return (null, EnumErrorCode.UNKNOWN);
    }
}
