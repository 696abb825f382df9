using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The look of the chat's cards. Each kind of card has its own colour, so that players recognise it while scrolling.</summary>
static class ChatLook
{
    public const float Breadth = 664;

    /// <summary>The bubbles of other members, and of the player.</summary>
    public static readonly Skin Theirs = TeamLook.Sheet("ChatTheirs", 0xd3b691, 0xffffff, 0xfff6e6),
        Mine = TeamLook.Sheet("ChatMine", 0x62a9d6, 0xeaf8ff, 0xc6e9ff);

    public static readonly Skin Lives = TeamLook.Sheet("ChatLives", 0xe0577a, 0xfff4f6, 0xffd3dc);
    public static readonly Skin Applicant = TeamLook.Sheet("ChatApplicant", 0x58a83c, 0xf8fff0, 0xd6f2bc);
    public static readonly Skin Gift = TeamLook.Sheet("ChatGift", 0x9a5ad0, 0xfcf6ff, 0xe6d0fa);

    public static readonly TextStyle Name = TeamLook.Name with { Size = 22 };
    public static readonly TextStyle Role = TeamLook.Small with { Size = 20, Weight = FontWeight.ExtraBold, Fill = Color.Hex(0xbb6540) };
    public static readonly TextStyle Time = TeamLook.Small with { Size = 20, Align = TextAlign.Right };
    public static readonly TextStyle Text = Look.Body with { Align = TextAlign.Left, SmallestShare = 1 };

    /// <summary>Builds the card of a request or a gift, with a picture, the member's name and a text.</summary>
    /// <param name="foot">The height of the extra space below the texts.</param>
    public static Rect Card(GuildChatSlot slot, Panel panel, string icon, Label name, Label wish, float foot = 0, params Rect[] more)
    {
        const float left = 118, right = 190;
        (panel.Anchors, panel.CatchesTouches) = (Anchors.Fill, false);
        (name.Style, name.Anchors, name.Margins) = (TeamLook.Name, Anchors.TopEdge, new(left, -56, right, 20));
        (wish.Style, wish.Anchors, wish.Margins) = (Look.Body with { Size = 22, Align = TextAlign.Left }, Anchors.TopEdge, new(left, -86, right, 56));
        panel.Children.Add([new Image(icon, 80, 80) { Anchors = Anchors.Left, X = 64, Y = 1, KeepsAspect = true }, name, wish, .. more]);
        return new(Breadth, 110 + foot) { Components = { slot }, Children = { panel } };
    }
}
