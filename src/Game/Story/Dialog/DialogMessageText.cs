using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>A message in a chat: the others' on the left, the player's own on the right. It is a text or a photo.</summary>
sealed class DialogMessageText : Rect
{
    const float Wide = 580, Widest = 400, Rim = 22, Portrait = 84, PortraitScale = 0.75f, Photo = 370, DotsSeconds = 0.7f;

    static readonly TextStyle words = Look.Body with { Align = TextAlign.Left };

    readonly Panel speechObj;
    readonly Label txtDesc, dots = new(Look.Headline, "...");

    public DialogMessageText(SpecDialogData line, string text, string? picture) : base(Wide, 0)
    {
        bool isOwn = line.posType == DialogCharPos.Right;
        float way = isOwn ? 1 : -1;
        txtDesc = new(words, text) { Width = Math.Min(Widest, new Label(words, text).PreferredWidth + 2), FitsText = true };
        speechObj = new(Look.Cream, 0, 0) { CatchesTouches = false, Children = { txtDesc, dots } };
        if (picture != null && Sprites.Get(picture) is { } sprite)
        {
            txtDesc.Active = false;
            speechObj.Children.Add(new Image(sprite) { Size = new(Photo, Photo * sprite.Size.Y / sprite.Size.X) });
            speechObj.Size = new(Photo + Rim, Photo * sprite.Size.Y / sprite.Size.X + Rim);
        }
        else speechObj.Size = new(Math.Max(90, txtDesc.Width + 2 * Rim), txtDesc.Height + 2 * Rim);
        Height = Math.Max(Portrait, speechObj.Height);
        Enum.TryParse(line.talker_name, out CharacterType who);
        Children.Add(new Image(Sprites.Small(MNRes.GetSpriteCharacterProfileData(who), PortraitScale)) { Size = new(Portrait), X = way * (Wide - Portrait) / 2, Y = (Height - Portrait) / 2 });
        Children.Add(speechObj);
        speechObj.X = way * ((Wide - speechObj.Width) / 2 - Portrait - 10);
        speechObj.Y = (Height - speechObj.Height) / 2;
        dots.Active = false;
    }

    /// <summary>Who writes takes a moment.</summary>
    public void TextDotRutine()
    {
        var contents = speechObj.Children.Where(child => child != dots && child.Active).ToList();
        contents.ForEach(child => child.Active = false);
        dots.Active = true;
        speechObj.ScaleTo(1, 0.2f).With(Ease.OutBack).After(DotsSeconds).OnStart(() =>
        {
            dots.Active = false;
            contents.ForEach(child => child.Active = true);
            speechObj.Scale = new(0.9f);
        });
    }
}
