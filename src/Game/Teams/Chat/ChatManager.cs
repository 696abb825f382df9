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

    /// <summary>The past of the chat is being told, which says nothing new about the members.</summary>
    public bool InitChatActive = true;

    /// <summary>Members have come or gone since their list was drawn.</summary>
    public bool isJoinElsePlayer;

    static SortedDictionary<long, IDataGuildChat> Cards => GuildManager.Instance.dicGuildChatList;

    [AllowNull]
    public IChatView View { get; set => field = value ?? nobody; } = nobody;

    /// <summary>The team hears the player, and what comes now is new.</summary>
    public bool IsReady => _chat is { SocketState: EnumChatSocketState.OPEN } && !isPast;

    protected override void OnWake()
    {
        base.OnWake();
        AppSignals.Pause += OnPause;
    }

    protected override void OnDestroy()
    {
        AppSignals.Pause -= OnPause;
        VelmoAuth.OnAuth -= OnAuth;
        Drop();
        base.OnDestroy();
    }

    /// <summary>Shows the chat as it is, and begins it if need be.</summary>
    public void Initialize()
    {
        View.RemoveAllChat();
        foreach (var card in Cards.Values) View.SetRefreshChatUi(card);
        View.RefreshHeart();
        BadWordFilter.SetSource(SystemLanguage.Code);
        VelmoAuth.OnAuth -= OnAuth;
        VelmoAuth.OnAuth += OnAuth;
    }

    public void ReConnect() => Connect();

    /// <summary>The past holds more for the player now.</summary>
    public void BeginAnew()
    {
        Disconnect();
        Connect();
    }

    /// <summary>For good: it doesn't come back by itself, whatever it was doing.</summary>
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

    /// <summary>Only if there is a team, and no line to it.</summary>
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
