using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>Requests for lives, and the lives that members send each other.</summary>
public sealed partial class ChatManager
{
    const int SecondsBetweenRequests = 4 * 60 * 60;

    /// <summary>Whether the player has asked for lives, and the chat's server hasn't confirmed it yet.</summary>
    bool isReqHeart;

    /// <summary>Asks the team for lives. The server allows it once every four hours.</summary>
    public void AskForLives()
    {
        if (!isReqHeart) SendRequest().Forget();
    }

    async Task SendRequest()
    {
        isReqHeart = true;
        if (await SendCustomMessage(ChatMessageType.REQ_ENERGY, new VerifyReq()) == EnumSendResult.SUCCESS) await Task.Delay(NetworkManager.Patience);
        if (!isReqHeart) return;
        isReqHeart = false;
        UIManagerLobby.Say("Networt_Error", 120);
    }

    async Task SendTest()
    {
        if (await SendCustomMessage(ChatMessageType.REQ_ENERGY, new VerifyReq()) == EnumSendResult.SUCCESS) SetOK(Now);
    }

    /// <summary>Reads a member's request for lives. Removes the card of that member's previous request.</summary>
    DataGuildChatEnergy ReadRequest(ReceiveMessage message)
    {
        var request = new DataGuildChatEnergy(message, message.Extra<ReqExtraParam>());
        Forget(GuildManager.Instance.RemoveEnergyReq(request.SenderUID, request.Key));
        if (request.Type == ChatType.Energy)
        {
            SetOK(isReqHeart ? Now : request.Key / 1000);
            isReqHeart = false;
        }
        return request;
    }

    /// <summary>
    /// Sets when the player may ask for lives again, four hours after the last request. Ignores a request from the future: the clock was
    /// wrong when the player made it.
    /// </summary>
    static void SetOK(long asked)
    {
        if (asked - Now > 60) return;
        PlayerDataManager.guild_life_expire_timestamp = Math.Max(PlayerDataManager.guild_life_expire_timestamp, (int)asked + SecondsBetweenRequests);
    }

    static long Now => PlayerDataManager.DateTimeToTimeStamp(SpecNeeds.Calendar.ServerNow);

    /// <summary>Reads that a member has sent a life. The life has no card of its own, but is counted on the card of the request.</summary>
    IDataGuildChat? ReadHelp(ReceiveMessage message)
    {
        var help = message.Extra<SendExtraParam>();
        if (help.requester == PlayerDataManager.UserID) Receive(new(help.requestMessageKey, (int)message.uid, message.name, message.message_type));
        if (GuildManager.Instance.member_list.Find(member => member.uid == message.uid) is { } helper) helper.assist_count++;
        if (message.uid == PlayerDataManager.UserID) Pay(help.requestMessageKey);
        if (GuildManager.Instance.FindEnergyRequestKey(help.requestMessageKey) is not { } request) return null;
        (request.HelpCnt, request.LastHelper) = (help.receiveCount, message.name);
        if (request.IsFull) Cards.Remove(request.Key);
        ShowHelp(request);
        return null;
    }

    /// <summary>Adds a life that was sent to the player, unless it is already in the list.</summary>
    static void Receive(GetHelpList life)
    {
        var lives = GuildManager.Instance.heartList;
        if (lives.Exists(known => known.request_timestamp == life.request_timestamp && known.sender_uid == life.sender_uid)) return;
        lives.Add(life);
        MNTeam.CheckNoti();
    }

    // Nothing in the game calls these yet.

    /// <summary>How many requests for lives the player can still help with.</summary>
    public int reqHeartCnt => Cards.Values.Count(static card => card is DataGuildChatEnergy { AbleHelp: true });

    /// <summary>For debugging on a staging server: asks for lives, even within the four hours. The server may refuse.</summary>
    public void Test1()
    {
        if (PacketContainer.IsStaging) SendTest().Forget();
    }
}
