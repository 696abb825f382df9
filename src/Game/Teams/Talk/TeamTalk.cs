using System.Globalization;
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>The chat of the player's team: its cards, and below them the ways to say or ask something.</summary>
sealed class TeamTalk : Rect, IChatView
{
    const float Foot = 104, FullSeconds = 0.5f;

    readonly TeamTitle title;
    readonly ChatList cards;
    readonly ChatInput input = new(ChatLook.Breadth - HeartRequest.Breadth - 10) { Anchors = Anchors.BottomRight };
    readonly Label txtEmpty = new(Look.Body) { Y = -90, Width = 480, Height = 120, Children = { new Image("Page_Team", 420, 344) { Y = 230, KeepsAspect = true } } };
    readonly Rect goLoading_notBack = new() { Anchors = Anchors.Fill, CatchesTouches = true, Active = false, Children = { LoadingOverlay.HoppingPieces() } };
    readonly Panel reqHeart = new(Look.RedBadge, 42, 42) { X = 30, Y = 26, CatchesTouches = false, Active = false };
    readonly Label txtReqHeart = new(Look.Count with { Size = 22 }) { Anchors = Anchors.Fill };

    public TeamTalk()
    {
        Anchors = Anchors.Fill;
        var chatScroll = new ScrollView(0, 0) { Anchors = Anchors.Fill, Margins = new(0, Foot, 0, TeamTitle.Tallness) };
        var ask = new HeartRequest().Build();
        cards = new(chatScroll);
        title = new(() => cards.ScrollTo([.. Waiting]));
        (ask.Anchors, ask.X, ask.Y) = (Anchors.BottomLeft, HeartRequest.Breadth / 2, Foot / 2);
        (input.X, input.Y) = (-input.Width / 2, Foot / 2);
        reqHeart.Children.Add(txtReqHeart);
        Children.Add([title, txtEmpty, chatScroll, ask, input, goLoading_notBack]);
    }

    /// <summary>From now on it follows the chat.</summary>
    public void Begin()
    {
        UIManagerLobby.Instance.mnScroll.GetBtnTr(ScrollManager.Team).Children.Add(reqHeart);
        ChatManager.Instance.View = this;
        ShowEmpty();
    }

    public void Show(GuildInfoInfoData team)
    {
        title.Show(team);
        ShowEmpty();
    }

    /// <summary>The team has let the player in, who hasn't looked yet.</summary>
    public bool HasNews
    {
        private get;
        set
        {
            field = value;
            RefreshHeart();
        }
    }

    public void SetScroll() => cards.SetScrollVertical();

    /// <summary>The player wants to read what others say, or not.</summary>
    public void SettingChat()
    {
        input.SettingChat();
        cards.SetScrollVertical();
        ShowEmpty();
    }

    public void ResetInputField() => input.Clear();

    public void SetRefreshChatUi(IDataGuildChat card)
    {
        cards.CreateChat(card, insert: false);
        if (card is DataGuildChat { Type: ChatType.Right } mine) input.Hear(mine.Chat);
        ShowEmpty();
    }

    public void RefreshChatHistory()
    {
        cards.CreateChat(GuildManager.Instance.dicGuildChatList.First().Value, insert: true);
        ShowEmpty();
    }

    /// <summary>A full one is seen to be full before it goes.</summary>
    public void SetRefreshHeartChatUi(DataGuildChatEnergy card)
    {
        (cards.Find(card.Key) as HeartSlot)?.SetRefreshHeartUI();
        if (card.IsFull) MNTeam.Instance.Run(RemoveLater(card.Key));
    }

    IEnumerator<Wait> RemoveLater(long key)
    {
        yield return Wait.Seconds(FullSeconds);
        RemoveCard(key);
    }

    public void RemoveCard(long key)
    {
        cards.Remove(key);
        RefreshHeart();
        ShowEmpty();
    }

    public void RemoveAllChat()
    {
        cards.Clear();
        ShowEmpty();
    }

    /// <summary>All that waits for the player: wishes, and gifts.</summary>
    static IEnumerable<long> Waiting => GuildManager.Instance.dicGuildChatList.Values
        .Where(static card => card is DataGuildChatEnergy { AbleHelp: true } or DataGuildChatJoinRequest or DataGuildVipPass).Select(static card => card.Key);

    public void RefreshHeart()
    {
        int waiting = Waiting.Count();
        title.ShowWaiting(waiting);
        reqHeart.Active = PlayerDataManager.guild_id != 0 && (waiting > 0 || HasNews);
        txtReqHeart.Text = HasNews ? "!" : waiting.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The members' list counts who has helped.</summary>
    public void ShowPaid(long key, int coins)
    {
        GetCoinEffectChat(key, coins);
        MNTeam.Instance.SettingUI();
    }

    public void SetLoading(bool isLoading)
    {
        goLoading_notBack.Active = isLoading;
        ShowEmpty();
    }

    /// <summary>To the lobby's counter, if the player sees where they come from.</summary>
    void GetCoinEffectChat(long key, int coins)
    {
        if (cards.Find(key) is { Source: { IsRunning: true } source } && PopupNeeds.Lobby.GetRewardItemPos(ItemType.Coin) is { } counter)
            RewardFlights.SendCoins(coins, ItemGetTween.FromScreen(source.ToScreen(default)), counter, null);
    }

    void ShowEmpty()
    {
        txtEmpty.Active = cards.IsQuiet && !goLoading_notBack.Active;
        txtEmpty.Term = !OptionValueToggle_TeamChat.isChatOn ? "Team_Chat_Hidden" : GuildManager.Instance.member_list.Count == 1 ? "Team_Alone" : "Team_Chat_Empty";
    }
}
