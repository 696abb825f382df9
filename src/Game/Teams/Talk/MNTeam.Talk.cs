/*
 * Builds the chat and member pages once and switches between them by index. Showing a page
 * activates it, hides the other and updates the chat's scrolling.
 */
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>The two tabs of the player's own team: its chat and its members.</summary>
public sealed partial class MNTeam
{
    /// <summary>
    /// Both index goChatBtn and must match the order of the terms given to PageTabs.
    /// </summary>
    internal const int Talk = 0, Members = 1;

    internal readonly TeamTalk talk = new();

    readonly Rect[] goChatBtn = [new() { Anchors = Anchors.Fill }, new() { Anchors = Anchors.Fill, Active = false }];
    PageTabs btnChatCheckGuild = null!;

    void FillSides(Rect page)
    {
        btnChatCheckGuild = new(OnCilckChatBtnGuild, "Team_Tab_Chat", "Team_Members");
        goChatBtn[Talk].Children.Add(talk);
        talk.Margins = new(Side, Bottom, Side, Top);
        FillMyTeam(goChatBtn[Members]);
        page.Children.Add([.. goChatBtn, btnChatCheckGuild]);
    }

    public void OnCilckChatBtnGuild(int idx)
    {
        // Offline, the selected tab and page stay as they are.
        if (IsOffline)
        {
            ShowStart(pnOffline);
            return;
        }
        btnChatCheckGuild.Select(idx);
        for (int i = 0; i < goChatBtn.Length; i++) goChatBtn[i].Active = i == idx;
        talk.SetScroll();
        // The members are loaded again only if ChatManager has raised this flag; clearing it
        // spares the next visit a reload.
        if (idx != Members || !ChatManager.Instance.isJoinElsePlayer) return;
        ChatManager.Instance.isJoinElsePlayer = false;
        LoadMyTeam();
    }

    internal void ShowWhereToAsk()
    {
        OnCilckChatBtnGuild(Talk);
        Run(talk.PointAtAsk());
    }
}
