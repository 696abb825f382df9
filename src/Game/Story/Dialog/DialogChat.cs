using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>The chat on the phone in a scene: the messages so far, and what the player is about to send.</summary>
sealed class DialogChat : Rect
{
    const float ScrollSeconds = 0.1f, PressSeconds = 0.2f;

    readonly TitleRibbon ribbon = new(Look.BlueRibbon, 490) { Y = 490 };
    readonly ScrollView scrollView = new(620, 700)
    {
        Y = 66, Behind = Look.Paper, BehindTop = Look.PaperTop,
        Content = { Components = { new VerticalLayout { Spacing = 16, Padding = new(10, 16), FitsHeight = true } } },
    };
    readonly Rect pnWrite;
    readonly Button btnSend;
    readonly Image photo = new() { X = -145, Size = new(150, 104), KeepsAspect = true, CatchesTouches = false };

    public DialogChat(Action sent, DialogChoices choices) : base(680, 1010)
    {
        Name = "Chat";
        Active = false;
        Children.Add(new Panel(Look.Frame, 680, 1010));
        Children.Add(ribbon);
        Children.Add(scrollView);
        Children.Add(pnWrite = new()
        {
            Y = -410,
            Children =
            {
                new Panel(Look.Groove, 490, 120) { X = -62, Children = { messageDialogueText, photo } },
                (btnSend = new(Look.Green, 112, 104) { Name = "Send", Icon = "Icon_Arrow", X = 250, Clicked = sent }),
            },
        });
        Children.Add(choices);
    }

    /// <summary>The text that the player is about to send.</summary>
    public Label messageDialogueText { get; } = new(Look.Body with { Size = 24, Align = TextAlign.Left }) { IsRich = true, Width = 440, Height = 100 };

    /// <summary>The name of a photo that the player is about to send instead of a text; null for none.</summary>
    public string? Photo { set => photo.Sprite = value == null ? null : Sprites.Get(value); }

    /// <summary>Whether a message waits to be sent: the send button then works, and pulses.</summary>
    public bool sendEffect
    {
        set
        {
            btnSend.Interactable = value;
            Tweens.RewindAll(btnSend);
            if (value) btnSend.ScaleTo(1.1f, 0.35f).Loop(backAndForth: true);
        }
    }

    /// <summary>
    /// Whether the box for writing is shown. It is hidden while there are answers to choose from, and after the last message.
    /// </summary>
    public bool CanWrite { set => pnWrite.Active = value; }

    public void Init(string partner)
    {
        ribbon.Title.Text = partner;
        messageDialogueText.Text = "";
        Photo = null;
        sendEffect = false;
        CanWrite = true;
        foreach (var message in scrollView.Content.Children.ToArray()) message.Destroy();
    }

    public Tween Send() => btnSend.PunchScale(-0.3f, PressSeconds, 1);

    public DialogMessageText Post(SpecDialogData line, string text, string? picture)
    {
        var message = new DialogMessageText(line, text, picture);
        scrollView.Content.Children.Add(message);
        scrollView.Content.Get<VerticalLayout>()!.Arrange();
        scrollView.ScrollTo(0, ScrollSeconds);
        return message;
    }
}
