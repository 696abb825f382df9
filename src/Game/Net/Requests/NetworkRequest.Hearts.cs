using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>The hearts that team members ask for and send, and the teams that the player has asked to join.</summary>
public static partial class NetworkRequest
{
    public static void RequestGuildJoinReqest(Action<ResponsePacketGuildPendingList>? onSuccess, Action? onFail) =>
        Ask("guild/getUserPendingList", new(), onSuccess, onFail, isPlain: true);

    public static void RequestGuildGetHeartReqest(Action<ResponsePacketGetHeartList>? onSuccesss, Action? onFail) =>
        Ask("guild/getHelpList", new(), onSuccesss, onFail, isPlain: true);

    public static void RequestHelpHeartReqest(Action<ResponsePacketGetHeartHelpList>? onSuccesss, Action? onFail) =>
        Ask("guild/getSendHelpList", new(), onSuccesss, onFail, isPlain: true);

    /// <summary>Takes a life that a team member has sent to the player.</summary>
    /// <param name="request_timestamp">When the player asked for lives. It tells the server for which request the life was sent.</param>
    /// <param name="message_type">The type that the server's list gives for this life.</param>
    /// <param name="sender_uid">The member who has sent the life.</param>
    /// <param name="onSuccesss">Called if the player gets the life. A repeated request for the same life gets the same reply.</param>
    /// <param name="onFail">Called if the server knows of no such life.</param>
    /// <param name="onSilence">Called if no answer has come: the server may have given the life or not.</param>
    public static void RequestGuildGetHeartReceiveReqest(
        long request_timestamp, int message_type, int sender_uid,
        Action? onSuccesss, Action? onFail, Action? onSilence)
    {
        var packet = new ReceiveHelpList { request_timestamp = request_timestamp, message_type = message_type, sender_uid = sender_uid };
        Ask<ResponsePacket_Receive>("guild/receiveHelp", packet, _ => onSuccesss?.Invoke(), onFail, isPlain: true, onSilence);
    }
}
