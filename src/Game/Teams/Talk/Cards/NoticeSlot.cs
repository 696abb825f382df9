/*
 * Shows a one-line notice whose side lines fill the width that the text leaves free. Refresh
 * therefore measures the text first and then sizes both lines from it.
 */
using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The notice that somebody has joined, left or been removed, between two thin lines.</summary>
public sealed class NoticeSlot : GuildChatSlot<DataGuildChatNotice>
{
    public static readonly Template Template = new(nameof(NoticeSlot), static () => new NoticeSlot().Build());

    const float Gap = 16, Thin = 2;

    static readonly Color line = Look.Brown.WithAlpha(0.25f);

    readonly Label txtNotice = new(Look.Small with { Wrap = false }) { Height = 30 };
    readonly Image left = new(line) { Anchors = Anchors.Left, Pivot = new(0, 0.5f) }, right = new(line) { Anchors = Anchors.Right, Pivot = new(1, 0.5f) };

    public override MessageGetType messageType => MessageGetType.Noti;

    Rect Build() => new(ChatLook.Breadth, 34) { Components = { this }, Children = { left, txtNotice, right } };

    /// <summary>
    /// Null also makes ChatList skip the notice, so a new notice type gets no card until it has a
    /// term here.
    /// </summary>
    public static string? TermOf(ChatNoticeType notice) => notice switch
    {
        ChatNoticeType.Join => "Team_Message_Join_Team",
        ChatNoticeType.Leave => "Team_Message_Leave",
        ChatNoticeType.Ban => "Team_Message_Kick_Out",
        _ => null,
    };

    protected override void Refresh()
    {
        txtNotice.Text = $"{data.Sender} {(TermOf(data.NoticeType) is { } term ? Texts.Get(term) : "")}";
        // The cap of 664 - 80 = 584 keeps the side lines visible: each is then still (664 - 584) /
        // 2 - 16 = 24 long.
        txtNotice.Width = Math.Min(txtNotice.PreferredWidth + 1, ChatLook.Breadth - 80);
        left.Size = right.Size = new((ChatLook.Breadth - txtNotice.Width) / 2 - Gap, Thin);
    }
}
