using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>The hearts that team members ask for and send.</summary>
public static partial class NetworkRequest
{
    public static void RequestGuildJoinReqest(Action<ResponsePacketGuildPendingList>? onSuccess, Action? onFail) =>
        Ask("guild/getUserPendingList", new(), onSuccess, onFail, isPlain: true);

    public static void RequestGuildGetHeartReqest(Action<ResponsePacketGetHeartList>? onSuccesss, Action? onFail) =>
        Ask("guild/getHelpList", new(), onSuccesss, onFail, isPlain: true);

    public static void RequestHelpHeartReqest(Action<ResponsePacketGetHeartHelpList>? onSuccesss, Action? onFail) =>
        Ask("guild/getSendHelpList", new(), onSuccesss, onFail, isPlain: true);

    /// <param name="request_timestamp">The wish that the life is for.</param>
    /// <param name="message_type">As the server's list has it.</param>
    /// <param name="sender_uid">The mate.</param>
    /// <param name="onSuccesss">The player may have it, also when that was said before.</param>
    /// <param name="onFail">Nobody has sent it.</param>
    /// <param name="onSilence">Nobody knows.</param>
    public static void RequestGuildGetHeartReceiveReqest(long request_timestamp, int message_type, int sender_uid, Action? onSuccesss, Action? onFail, Action? onSilence)
    {
        var packet = new ReceiveHelpList { request_timestamp = request_timestamp, message_type = message_type, sender_uid = sender_uid };
        Ask<ResponsePacket_Receive>("guild/receiveHelp", packet, _ => onSuccesss?.Invoke(), onFail, isPlain: true, onSilence);
    }
}
