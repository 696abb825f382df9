/*
 * Sizes a chat bubble around its text and a header row with name, role and age. Refresh does the
 * whole layout, and its order matters: the labels get their texts, the widest part sets the width,
 * the width sets the text's height, and that sets the card's height. ShowAge runs it again when
 * the minute changes.
 */
using Community.Guild.Data;
using Modules;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>A member's text, in a bubble that is as wide as the text. The player's own texts are on the right.</summary>
public sealed class TextSlot : GuildChatSlot<DataGuildChat>
{
    public static readonly Template Template = new(nameof(TextSlot), static () => new TextSlot().Build());

    const float Widest = 520, Narrowest = 130, Side = 22, FirstLine = -27, Head = 42, Foot = 18, Gap = 10;

    /// <summary>Seconds during which a new text doesn't show its age.</summary>
    const double Fresh = 60;

    readonly Panel pnChatice = new(ChatLook.Theirs, 0, 0) { CatchesTouches = false };
    readonly Label txtName = Line(new(ChatLook.Name)), txtLeader = Line(new(ChatLook.Role)), txtTime = Line(new(ChatLook.Time));
    readonly Label txtChat = new(ChatLook.Text) { Anchors = Anchors.TopLeft, Pivot = new(0, 1), X = Side, Y = -Head };

    /// <summary>
    /// The minute of the last layout, which ShowTime stores and ShowAge compares.
    /// </summary>
    int minute;

    public override MessageGetType messageType => MessageGetType.Basic;

    static Label Line(Label label)
    {
        (label.Anchors, label.Pivot, label.Height) = (Anchors.TopLeft, new(0, 0.5f), 28);
        return label;
    }

    Rect Build()
    {
        pnChatice.Children.Add([txtName, txtLeader, txtTime, txtChat]);
        return new(ChatLook.Breadth, 0) { Components = { this }, Children = { pnChatice } };
    }

    protected override void Refresh()
    {
        bool isMine = data.Type == ChatType.Right;
        txtName.Text = data.Sender;
        // A role without a term leaves the label empty, so PutInLine gives it neither width nor
        // gap.
        txtLeader.Text = TeamLook.RoleTerm(RoleOf(data)) is not "" and var role ? $"-{Texts.Get(role)}" : "";
        ShowTime();
        txtChat.Text = data.Chat;
        // A header of 200 and a text of 399 give a room of 400 and a bubble of 444. A text that
        // prefers 700 is held to 520.
        float room = Math.Clamp(Math.Max(PutInLine(txtName, txtLeader, txtTime), txtChat.PreferredWidth + 1), Narrowest, Widest);
        // Moves the age from its place after the role to the right end of the row, using the width
        // that PutInLine has just set.
        txtTime.AnchoredPosition = new(Side + room - txtTime.Width, FirstLine);
        txtChat.Size = new(room, 0);
        // Measured only now, because the height depends on the width set above.
        txtChat.Height = txtChat.TextSize.Y;
        pnChatice.Skin = isMine ? ChatLook.Mine : ChatLook.Theirs;
        // ChatList places the cards below by this height.
        RT.Height = Head + txtChat.Height + Foot;
        pnChatice.Size = new(room + 2 * Side, RT.Height);
        pnChatice.SetInset(isMine ? Edge.Right : Edge.Left, 0, pnChatice.Width);
    }

    /// <summary>Places labels side by side, each as wide as its text. Returns their total width.</summary>
    static float PutInLine(params ReadOnlySpan<Label> labels)
    {
        float end = 0;
        foreach (var label in labels)
        {
            label.Width = label.Text == "" ? 0 : label.PreferredWidth + 1;
            label.AnchoredPosition = new(Side + end, FirstLine);
            end += label.Width == 0 ? 0 : label.Width + Gap;
        }
        // Drops the gap after the last label: widths of 100, 0 and 60 give 100 + 10 + 60 = 170.
        return end - Gap;
    }

    /// <summary>
    /// The type of the player's own text doesn't tell the role, so it is looked up by the sender's
    /// ID.
    /// </summary>
    static GuildMemberType RoleOf(DataGuildChat text) => text.Type switch
    {
        ChatType.LeftLeader => GuildMemberType.Leader,
        ChatType.LeftSubLeader => GuildMemberType.SubLeader,
        ChatType.Right => (GuildMemberType)GuildManager.Instance.FindMemberType((int)text.SenderUID),
        _ => GuildMemberType.Member,
    };

    /// <summary>Lays out the bubble again each minute, because a longer age may need more space.</summary>
    internal override void ShowAge(int minute)
    {
        if (this.minute != minute) Refresh();
    }

    void ShowTime()
    {
        minute = MNTimer.Minute;
        double age = MNTimer.GetChatTimer(key);
        if (age < Fresh) txtTime.Text = "";
        else GameUtils.SetLocalizedTimeFormatLocal(txtTime, (long)age);
    }
}
