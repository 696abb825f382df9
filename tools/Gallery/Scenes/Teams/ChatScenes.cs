/*
 * Fills the team chat with sample messages and opens it on the lobby's team page. A scene lists
 * its messages as functions that still lack a time, and Of calls them with timestamps that rise in
 * the order of the list. Add wraps each message in the data class for its type and stores it in
 * GuildManager, before ChatManager is initialized. The helpers that make messages differ in the
 * sender, the type and the JSON they attach.
 */
using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.Teams;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>The chat of the player's team, with the messages and cards of a day.</summary>
static class ChatScenes
{
    const long Minute = 60_000;

    /// <summary>
    /// Read once, when the class is initialized, so the texts have to be loaded by then. Day
    /// divides by the length and needs at least one line.
    /// </summary>
    static readonly string[] lines = [.. Texts.TermsWith("Mate_Talk_").Select(Texts.Get)];

    public static readonly GalleryScene[] Scenes =
    [
        new("chat/texts", static () => Of(
            Say(2, "Hi!"), Say(0, "Hello, good to have you here."), Me("I lost by a single box. Again."),
            Say(3, "Two bombs side by side are the best thing ever."), Me("Thanks!"))) { After = 2.5f, IsScreen = true, Prefetch = LobbyScenes.Prefetch },
        new("chat/cards", static () => Of(
            Notice(4, ChatMessageType.JOIN), Wish(2, 3), Wish(TeamSamples.Me, 1), Applicant(7), Gift(5),
            Notice(6, ChatMessageType.LEAVE), Notice(1, ChatMessageType.BAN))) { After = 2.5f, IsScreen = true, Prefetch = LobbyScenes.Prefetch },
        new("chat/long", static () => Of(
            Say(5, new('m', 100)), Me(new('W', 100)),
            Say(2, "One two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seven"),
            Me("Five moves left feels like a fortune, and the music makes me want to tidy up the whole house at once"))) { After = 2.5f },
        new("chat/full", static () => Of([.. Enumerable.Range(0, 40).Select(Day)])) { After = 2.5f, IsScreen = true, Prefetch = LobbyScenes.Prefetch },
        new("chat/hidden", static () => Of(isShown: false, [.. Enumerable.Range(0, 40).Select(Day)])) { After = 2.5f },
        new("chat/hidden all", static () => Of(isShown: false, Say(1, "Hi!"))) { After = 2.5f },
        new("chat/empty", static () => Of()) { After = 2.5f },
    ];

    static SceneObject Of(params Func<long, ReceiveMessage>[] messages) => Of(true, messages);

    static SceneObject Of(bool isShown, params Func<long, ReceiveMessage>[] messages) => TeamScenes.At(() =>
    {
        Preferences.SetBool("Chating", isShown);
        PopupNeeds.Team.SettingChat();
        TeamSamples.Join(TeamSamples.Team(12, GuildMemberType.SubLeader));
        long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        // The messages lie seven minutes apart and the last is seven minutes old: of five, the
        // first was sent 35 minutes ago. The times must differ, because Add uses them as keys.
        for (int i = 0; i < messages.Length; i++) Add(messages[i](now - (messages.Length - i) * 7 * Minute));
        ChatManager.Instance.InitChatActive = false;
        MNTeam.Instance.SetJoinData();
        ChatManager.Instance.Initialize();
    });

    /// <summary>
    /// Joining, leaving and being banned have no case of their own and become notices by default.
    /// Wishes and gifts also have their extra JSON parsed here, so it must fit the class named.
    /// </summary>
    static void Add(ReceiveMessage message) => GuildManager.Instance.dicGuildChatList.Add(message.timestamp, message.Type switch
    {
        ChatMessageType.MESSAGE => new DataGuildChat(message),
        ChatMessageType.REQ_ENERGY => new DataGuildChatEnergy(message, message.Extra<ReqExtraParam>()),
        ChatMessageType.REQ_JOIN => new DataGuildChatJoinRequest(message),
        ChatMessageType.BUY_VIP_PASS => new DataGuildVipPass(message, message.Extra<HeartExtraParam>()),
        _ => new DataGuildChatNotice(message),
    });

    /// <summary>
    /// The first arm that fits wins: 28 is a multiple of four, but 28 % 9 is 1, so it becomes a
    /// notice and not a message of the player. For 0 to 39 this gives two wishes, two applicants,
    /// two gifts and five notices among the talk.
    /// </summary>
    static Func<long, ReceiveMessage> Day(int i) => i switch
    {
        3 or 36 => Wish(i % 8, i % 5),
        11 or 34 => Applicant(i % 8),
        17 or 38 => Gift(i % 8),
        _ when i % 9 == 1 => Notice(i % 8, ChatMessageType.JOIN),
        _ when i % 4 == 0 => Me(lines[i % lines.Length]),
        _ => Say(i % 8, lines[i % lines.Length]),
    };

    /// <summary>
    /// Uses the player's own id, while the other senders get 100 + who.
    /// </summary>
    static Func<long, ReceiveMessage> Me(string text) => time => new(time, TeamSamples.Me, "Vexa", (int)ChatMessageType.MESSAGE, text, "{}");
    static Func<long, ReceiveMessage> Say(int who, string text) => Of(who, ChatMessageType.MESSAGE, "{}", text);
    static Func<long, ReceiveMessage> Notice(int who, ChatMessageType what) =>
        Of(who, what, $$"""{"memberID":{{100 + who}},"memberName":"{{TeamSamples.People[who]}}"}""");
    static Func<long, ReceiveMessage> Applicant(int who) => Of(who, ChatMessageType.REQ_JOIN, "{}");
    static Func<long, ReceiveMessage> Gift(int who) => Of(who, ChatMessageType.BUY_VIP_PASS, $$"""{"nickname":"{{TeamSamples.People[who]}}"}""");

    static Func<long, ReceiveMessage> Wish(int who, int lives)
    {
        // Here who is an index into People, except that 7 means the player. The lives are those
        // received of the five requested, so Wish(2, 3) is Cosmo with 3 of 5.
        string extra = $$"""{"requestCount":5,"receiveCount":{{lives}}}""";
        return who == TeamSamples.Me ? time => new(time, who, "Vexa", (int)ChatMessageType.REQ_ENERGY, "", extra) : Of(who, ChatMessageType.REQ_ENERGY, extra);
    }

    static Func<long, ReceiveMessage> Of(int who, ChatMessageType what, string extra, string text = "") =>
        time => new(time, 100 + who, TeamSamples.People[who], (int)what, text, extra);
}
