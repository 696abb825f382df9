using System.Diagnostics.CodeAnalysis;
using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Chat.Feature;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Regional;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Teams;

/// <summary>The chat of the player's team, in the lobby and in levels.</summary>
public sealed partial class ChatManager : SceneSingleton<ChatManager>
{
    sealed class Nobody : IChatView;

    static readonly Nobody nobody = new();

    IChat? _chat;

    /// <summary>
    /// Whether the chat is still loading its first messages. Notices among these messages don't count as changes of the team.
    /// </summary>
    public bool InitChatActive = true;

    /// <summary>Whether somebody has joined or left since the list of members was last shown.</summary>
    public bool isJoinElsePlayer;

    static SortedDictionary<long, IDataGuildChat> Cards => GuildManager.Instance.dicGuildChatList;

    [AllowNull]
    public IChatView View { get; set => field = value ?? nobody; } = nobody;

    /// <summary>Whether the chat is connected and has loaded the old messages. Only then can the player send texts.</summary>
    public bool IsReady => _chat is { SocketState: EnumChatSocketState.OPEN } && !isPast;

    /// <summary>Whether the old messages are on their way, so that nobody knows yet whether the team is quiet.</summary>
    public bool AwaitsPast => InitChatActive || _chat is { SocketState: EnumChatSocketState.OPEN } && isPast;

    protected override void OnWake()
    {
        base.OnWake();
        AppSignals.Pause += OnPause;
    }

    protected override void OnDestroy()
    {
        AppSignals.Pause -= OnPause;
        VelmoAuth.OnAuth -= OnAuth;
        VelmoAuth.OnAuthClear -= ForgetPlayer;
        Drop();
        base.OnDestroy();
    }

    /// <summary>Shows the cards that have already come, and connects the chat if needed.</summary>
    public void Initialize()
    {
        View.RemoveAllChat();
        foreach (var card in Cards.Values) View.SetRefreshChatUi(card);
        View.RefreshHeart();
        BadWordFilter.SetSource(SystemLanguage.Code);
        VelmoAuth.OnAuthClear -= ForgetPlayer;
        VelmoAuth.OnAuthClear += ForgetPlayer;
        VelmoAuth.OnAuth -= OnAuth;
        VelmoAuth.OnAuth += OnAuth;
    }

    public void ReConnect() => Connect();

    /// <summary>Reconnects and loads all messages again, because the player's new role shows other messages.</summary>
    public void BeginAnew()
    {
        Disconnect();
        Connect();
    }

    /// <summary>Closes the connection and empties the chat. Unlike after a broken connection, the game doesn't try to reconnect.</summary>
    public void Disconnect()
    {
        Drop();
        RemoveAllChat();
    }

    public void RemoveAllChat()
    {
        Cards.Clear();
        View.RemoveAllChat();
        View.RefreshHeart();
        (oldest, _isLastPage) = (0, false);
    }

    void OnAuth(AuthData auth) => Connect();

    /// <summary>Called when another player logs in, who may be in the same team: then only a new connection speaks for that player.</summary>
    void ForgetPlayer()
    {
        Disconnect();
        GuildManager.Instance.heartList = [];
        SentLives.StopWaiting();
    }

    /// <summary>Connects to the chat of the player's team, unless there is no team or the chat is connected to it already.</summary>
    void Connect()
    {
        string team = $"{PlayerDataManager.guild_id}";
        if (PlayerDataManager.guild_id == 0 || !VelmoChat.IsPossibleConnectChat()) return;
        if (_chat is { SocketState: EnumChatSocketState.OPEN or EnumChatSocketState.CONNECTING } && _chat.Channel == team) return;
        Disconnect();
        _chat = VelmoChat.CreateGuildChat(PlayerDataManager.NickName, team);
        if (_chat == null) return;
        _chat.OnOpen += OnOpen;
        _chat.OnEnter += OnEnter;
        _chat.OnMessage += OnMessage;
        _chat.OnHistory += OnHistory;
        _chat.OnError += OnError;
        _chat.OnSocketError += OnSocketError;
        _chat.OnClose += OnClose;
        _chat.Connect();
    }

    void Drop()
    {
        retry?.Stop();
        (isReqHeart, isPast) = (false, true);
        if (_chat is not { } chat) return;
        _chat = null;
        chat.OnOpen -= OnOpen;
        chat.OnEnter -= OnEnter;
        chat.OnMessage -= OnMessage;
        chat.OnHistory -= OnHistory;
        chat.OnError -= OnError;
        chat.OnSocketError -= OnSocketError;
        chat.OnClose -= OnClose;
        chat.Close();
    }
}
