using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>
/// A message in a chat, which is a text or a photo. Messages from others stand on the left, the player's own on the right.
/// </summary>
sealed class DialogMessageText : Rect
{
    const float Wide = 580, Widest = 400, Rim = 22, Portrait = 84, PortraitScale = 0.75f, Photo = 370, DotsSeconds = 0.7f, PopSeconds = 0.2f;

    static readonly TextStyle words = Look.Body with { Align = TextAlign.Left };

    readonly Panel speechObj = new(Look.Cream, 0, 0) { CatchesTouches = false };
    readonly Rect content;
    readonly Label dots = new(Look.Headline, "...") { Active = false };

    public DialogMessageText(SpecDialogData line, string text, string? picture) : base(Wide, 0)
    {
        bool isOwn = line.posType == DialogCharPos.Right;
        float way = isOwn ? 1 : -1;
        if (picture != null && Sprites.Get(picture) is { } sprite)
        {
            content = new Image(sprite) { Size = new(Photo, Photo * sprite.Size.Y / sprite.Size.X) };
            speechObj.Size = content.Size + new Vector2(Rim);
        }
        else
        {
            content = new Label(words, text) { Width = Math.Min(Widest, new Label(words, text).PreferredWidth + 2), FitsText = true };
            speechObj.Size = new(Math.Max(90, content.Width + 2 * Rim), content.Height + 2 * Rim);
        }
        speechObj.Children.Add(content);
        speechObj.Children.Add(dots);
        Height = Math.Max(Portrait, speechObj.Height);
        Enum.TryParse(line.talker_name, out CharacterType who);
        Children.Add(new Image(Sprites.Small(MNRes.GetSpriteCharacterProfileData(who), PortraitScale)) { Size = new(Portrait), X = way * (Wide - Portrait) / 2, Y = (Height - Portrait) / 2 });
        Children.Add(speechObj);
        speechObj.X = way * ((Wide - speechObj.Width) / 2 - Portrait - 10);
        speechObj.Y = (Height - speechObj.Height) / 2;
    }

    /// <summary>Shows three dots for a moment, as if somebody were still writing, and then the message.</summary>
    public void TextDotRutine()
    {
        (dots.Active, content.Active) = (true, false);
        new Sequence().Wait(DotsSeconds).On(this).OnDone(SetSkipText);
    }

    /// <summary>Shows the message in place of the dots at once. Does nothing if there are no dots.</summary>
    public void SetSkipText()
    {
        if (!dots.Active) return;
        (dots.Active, content.Active) = (false, true);
        speechObj.PopIn(0.9f, PopSeconds);
    }
}
