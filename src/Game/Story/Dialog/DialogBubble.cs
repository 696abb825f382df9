using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>What somebody says, with the name on the speaker's side. Spoken, shouted and thought words look different.</summary>
sealed class DialogBubble : Rect
{
    const float PopSeconds = 0.1f, PopDelay = 0.05f;

    readonly Image imgSpeechBg = new("Speech_Basic"), imgSpeechBgTail, charImgColor;
    readonly Label charNameText = new(Look.PinkRibbon.Text with { Size = 28, Stroke = Look.Plum, StrokeWidth = 5 }) { Anchors = Anchors.Fill, Margins = new(16, 4) };

    public DialogBubble(DialogCharPos side) : base(700, 214)
    {
        float way = side == DialogCharPos.Left ? -1 : 1;
        Name = $"Speech {side}";
        Anchors = Anchors.Bottom;
        Y = 186;
        Active = false;
        Children.Add(imgSpeechBg);
        Children.Add(imgSpeechBgTail = new("Speech_Basic_Tail") { X = way * 96, Y = 109, Scale = new(-way, 1) });
        Children.Add(charImgColor = new("Speech_Name") { X = way * 222, Y = 96, Children = { charNameText } });
        Children.Add(dialogueText);
    }

    public Label dialogueText { get; } = new(Look.Body with { Size = 34, LineHeight = 1.18f }) { IsRich = true, Y = -6, Width = 600, Height = 142 };

    public void Show(SpecDialogData line, bool isFirst)
    {
        string look = $"Speech_{line.sbType}";
        imgSpeechBg.Show(look);
        imgSpeechBgTail.Show(look + "_Tail");
        charNameText.Text = MNRes.GetCharacterName(line.talker_name);
        if (Enum.TryParse(line.talker_name, out CharacterType who)) charImgColor.Color = MNRes.GetSpriteCharacterTagData(who);
        Tweens.KillAll(this);
        Active = true;
        Scale = new(isFirst ? 0 : 1);
        if (isFirst) this.ScaleTo(1, PopSeconds).After(PopDelay);
    }
}
