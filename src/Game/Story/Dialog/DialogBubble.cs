using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>
/// The speech bubble of a scene, with the speaker's name and a tail that points at them. A speaker who isn't on the screen gets a round
/// portrait instead of the tail. Spoken, shouted and thought words have different bubbles.
/// </summary>
sealed class DialogBubble : Rect
{
    const float PopSeconds = 0.1f, PopDelay = 0.05f, Rim = 96, NameReach = 235, BesideName = 126, OutOfSightScale = 1.2f;

    readonly Image imgSpeechBg = new("Speech_Basic"), imgSpeechBgTail = new("Speech_Basic_Tail") { Y = Rim + 13 };
    readonly Image imgOutOfSight = new() { Size = new(136), Y = Rim + 84 }, charImgColor;
    readonly Label charNameText =
        new(Look.PinkRibbon.Text with { Size = 28, Stroke = Look.Plum, StrokeWidth = 5 }) { Anchors = Anchors.Fill, Margins = new(16, 4) };

    public DialogBubble() : base(700, 214)
    {
        Name = "Speech";
        Anchors = Anchors.Bottom;
        Y = 186;
        Active = false;
        Children.Add(imgSpeechBg);
        Children.Add(imgSpeechBgTail);
        Children.Add(imgOutOfSight);
        Children.Add(charImgColor = new("Speech_Name") { Y = Rim, Children = { charNameText } });
        Children.Add(dialogueText);
    }

    public Label dialogueText { get; } = new(Look.Body with { Size = 34, LineHeight = 1.18f }) { IsRich = true, Y = -6, Width = 600, Height = 142 };

    /// <param name="speaker">Where the speaker stands, as a distance from the middle; null if they aren't on the screen.</param>
    /// <param name="free">A place where nobody stands, for the portrait of a speaker who isn't on the screen.</param>
    public void Show(SpecDialogData line, float? speaker, float free, bool isFirst)
    {
        string look = $"Speech_{line.sbType}";
        float place = Math.Clamp(speaker ?? free, -NameReach, NameReach);
        imgSpeechBg.Show(look);
        imgSpeechBgTail.Show(look + "_Tail");
        imgSpeechBgTail.Active = speaker != null;
        charImgColor.X = imgOutOfSight.X = place;
        float inwards = place > 0 ? -1 : 1;
        imgSpeechBgTail.X = place + inwards * BesideName;
        imgSpeechBgTail.Scale = new(inwards, 1);
        charNameText.Text = MNRes.GetCharacterName(line.talker_name);
        bool isKnown = Enum.TryParse(line.talker_name, out CharacterType who);
        if (isKnown) charImgColor.Color = MNRes.GetSpriteCharacterTagData(who);
        imgOutOfSight.Active = isKnown && speaker == null;
        if (imgOutOfSight.Active) imgOutOfSight.Sprite = Sprites.Small(MNRes.GetSpriteCharacterProfileData(who), OutOfSightScale);
        Tweens.KillAll(this);
        Active = true;
        Scale = new(isFirst ? 0 : 1);
        if (isFirst) this.ScaleTo(1, PopSeconds).After(PopDelay);
    }
}
