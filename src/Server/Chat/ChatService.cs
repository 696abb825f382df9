/*
 * Handles the requests that arrive over a connection to a team's chat. Answer checks the player's
 * team, then sends the latest messages or a page of older ones, or passes a posted message to
 * Hear. Hear decides by the message type whether to post text, ask for or send lives, or claim or
 * give a gift. Frames for the game aren't sent directly, but handed to call.Data.Then as
 * callbacks.
 */
using System.Net.WebSockets;
using System.Text.Json;
using Velmorra.Data;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>Answers what games send to the chat of a team.</summary>
sealed class ChatService(Roster roster, TeamLife life, MateTalk talk) : Service
{
    const int LongestText = 200;

    public override string Tables => ChatMessage.Table;

    /// <summary>
    /// Games also report here who has joined or left. The server ignores these reports, because it has already told the team.
    /// </summary>
    public override void AddTo(Routes routes) => routes.AddSigned<JsonElement>("push/guildNotice", static (_, _) => new object());

    public void CatchUp(Call call, int team) => life.CatchUp(call, team);

    public void Answer(Call call, ChatLine line, ChatRequest request)
    {
        // The player's team can change while the connection stays open, so each request compares
        // it again.
        if (TeamPlayer.TeamOf(call, line.Player) != line.Team)
        {
            line.Close(WebSocketCloseStatus.NormalClosure);
            return;
        }
        CatchUp(call, line.Team);
        var member = roster.Get(call, line.Player);
        switch (request.action)
        {
            case "enter": Enter(call, line); break;
            case "history": Send(call, line, Page(call, line.Team, request.lastItemTime)); break;
            case "broadcast": Hear(call, member, request); break;
            default: throw Refuse.Unreadable;
        }
    }

    /// <summary>Sends the latest messages. From then on, the connection gets every new message without a gap.</summary>
    static void Enter(Call call, ChatLine line)
    {
        var (past, _) = ChatMessage.Before(call, line.Team, long.MaxValue);
        Send(call, line, ChatFrames.Entered(past));
        // Registered after the frame with the past messages. ChatRooms skips the connection until
        // this is set.
        call.Data.Then(() => line.HasEntered = true);
    }

    static byte[] Page(Call call, int team, long before)
    {
        var (messages, isLast) = ChatMessage.Before(call, team, before);
        return ChatFrames.Page(messages, isLast, before);
    }

    void Hear(Call call, Member member, ChatRequest request)
    {
        var extra = request.extra_param ?? new();
        switch ((ChatMessageType)request.message_type)
        {
            // The length counts after OneLine. A text of 200 characters passes, but an empty one
            // or one of 201 matches no case and is refused as unreadable.
            case ChatMessageType.MESSAGE when ChatMessage.OneLine(request.message ?? "") is { Length: > 0 and <= LongestText } text:
                ChatMessage.Said(member, BadWords.Hide(text)).Add(call, call.Now);
                // Bots get the text as it was before BadWords.Hide.
                talk.Listen(call, member, text);
                break;
            case ChatMessageType.REQ_ENERGY:
                // Ask throws while the player's four-hour pause lasts, so no help is planned then.
                Mates.AnswerLater(call, LifeRequest.Ask(call, member, call.Now));
                MateTalk.Address(call, member.Team, Deed.Reassure, member.Uid);
                break;
            case ChatMessageType.HELP_ENERGY:
                var helped = LifeRequest.Help(call, member, extra.requestMessageKey, call.Now);
                // Uids below FirstUid belong to bots. The helped bot's uid goes along as the
                // number, from which MateTalk.Speak picks the speaker.
                if (helped.Uid < PlayerFile.FirstUid) MateTalk.Address(call, member.Team, Deed.Thank, member.Uid, helped.Uid);
                break;
            // A key other than 0 makes this a claim, which needs no pass. With the next case
            // first, a pass holder's claim would give a new gift instead.
            case ChatMessageType.BUY_VIP_PASS when extra.requestMessageKey != 0:
                byte[] answer = ChatFrames.Received(PassGift.Claim(call, member, extra));
                call.Data.Then(() => call.Rooms.Tell(member, answer));
                break;
            case ChatMessageType.BUY_VIP_PASS when member.HasPass:
                if (!PassGift.Give(call, member, roster.In(call, member.Team), extra.action_type, extra.payment_id)) throw Refuse.NotAllowed;
                break;
            default: throw Refuse.Unreadable;
        }
    }

    static void Send(Call call, ChatLine line, byte[] frame) => call.Data.Then(() => line.Send(frame));
}
