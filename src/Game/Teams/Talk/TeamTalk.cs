using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>The chat of the player's team: its cards, and below them the input field and the button that asks for lives.</summary>
sealed partial class TeamTalk : Rect, IChatView
{
    const float Foot = 104;

    readonly TeamTitle title;
    readonly ChatList cards;
    readonly ChatInput input = new(ChatLook.Breadth - HeartRequest.Breadth - 10) { Anchors = Anchors.BottomRight };
    readonly Label txtEmpty = new(Look.Body)
    {
        Y = -90, Width = 480, Height = 120,
        Children = { new Image("Page_Team", 420, 344) { Y = 230, KeepsAspect = true } },
    };
    readonly Rect goLoading_notBack = new() { Anchors = Anchors.Fill, CatchesTouches = true, Active = false, Children = { LoadingOverlay.HoppingPieces() } };
    readonly TabBadge reqHeart = new();
    readonly Rect ask = new HeartRequest().Build();

    public TeamTalk()
    {
        Anchors = Anchors.Fill;
        var chatScroll = new ScrollView(0, 0) { Anchors = Anchors.Fill, Margins = new(0, Foot, 0, TeamTitle.Tallness), Behind = Look.Page };
        cards = new(chatScroll);
        title = new(() => cards.ScrollTo([.. Waiting]));
        (ask.Anchors, ask.X, ask.Y) = (Anchors.BottomLeft, HeartRequest.Breadth / 2, Foot / 2);
        (input.X, input.Y) = (-input.Width / 2, Foot / 2);
        Children.Add([title, txtEmpty, chatScroll, ask, input, goLoading_notBack]);
    }

    /// <summary>Makes the chat show its cards in this view from now on.</summary>
    public void Begin()
    {
        reqHeart.HangOn(ScrollManager.Team);
        ChatManager.Instance.View = this;
        ShowEmpty();
    }

    public void Show(GuildInfoInfoData team)
    {
        title.Show(team);
        ShowEmpty();
    }

    /// <summary>Whether the team has accepted the player since the player last looked at the chat.</summary>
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

    /// <summary>Updates the chat after the player has switched its texts on or off.</summary>
    public void SettingChat()
    {
        input.SettingChat();
        cards.SetScrollVertical();
        ShowEmpty();
    }

    /// <summary>Makes the button that asks for lives jump a few times. Used when a player was sent here to ask for lives.</summary>
    public IEnumerator<Wait> PointAtAsk()
    {
        for (int i = 0; i < 3; i++)
        {
            yield return Wait.Seconds(0.7f);
            ask.PunchScale(0.2f, 0.5f);
        }
    }

    public void ResetInputField() => input.Clear();

    /// <summary>The keys of the cards that wait for the player: requests and gifts.</summary>
    static IEnumerable<long> Waiting => GuildManager.Instance.dicGuildChatList.Values
        .Where(static card => card is DataGuildChatEnergy { AbleHelp: true } or DataGuildChatJoinRequest or DataGuildVipPass).Select(static card => card.Key);

    public void RefreshHeart()
    {
        int waiting = Waiting.Count();
        title.ShowWaiting(waiting);
        if (PlayerDataManager.guild_id == 0) reqHeart.Active = false;
        else reqHeart.Show(waiting, HasNews ? "!" : null);
    }

    public void SetLoading(bool isLoading)
    {
        goLoading_notBack.Active = isLoading;
        ShowEmpty();
    }

    void ShowEmpty()
    {
        txtEmpty.Active = cards.IsQuiet && !goLoading_notBack.Active && !ChatManager.Instance.AwaitsPast;
        txtEmpty.Term = !OptionValueToggle_TeamChat.isChatOn
            ? "Team_Chat_Hidden"
            : GuildManager.Instance.member_list.Count == 1 ? "Team_Alone" : "Team_Chat_Empty";
    }
}
