using System.Text;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>Where the player writes. Enter sends, and so does whatever else is touched.</summary>
sealed class ChatInput : Rect
{
    const int LongestText = 100;
    const float Send = 84, Gap = 10;

    /// <summary>Not sent yet. It is still there after a level.</summary>
    static string draft = "";

    readonly TextField inputFieldChat;

    sealed class Said(string text)
    {
        public string Text => text;

        /// <summary>Nobody seems to have heard it.</summary>
        public bool IsLost { get; set; }
    }

    /// <summary>Texts that the team hasn't heard, in the order in which they were said. What is lost of them comes back, one after the other.</summary>
    static readonly List<Said> unheard = [];

    /// <summary>The one of them that stands in the input.</summary>
    static Said? shown;

    /// <summary>Lies on the input while the talk is hidden.</summary>
    readonly Button cover;

    static ChatInput() => GameLoop.OnReset(static () =>
    {
        draft = "";
        shown = null;
        unheard.Clear();
    });

    public ChatInput(float width) : base(width, Send)
    {
        inputFieldChat = new(width - Send - Gap, 76, Texts.Get("Team_Chat_Hint"))
        {
            Anchors = Anchors.Left, X = (width - Send - Gap) / 2, Text = draft, Changed = OnChatInputValueChange, Submitted = ChatSendOn,
        };
        // Who talks has more to say.
        inputFieldChat.Entered = inputFieldChat.Focus;
        cover = new(null, 0, 0) { Anchors = Anchors.Fill, Clicked = static () => UIManagerLobby.Say("Team_Chatting_Error_Disabled") };
        Children.Add(inputFieldChat);
        Children.Add(new Button(Look.Green, Send, Send) { Name = "btnMessage", Icon = "Icon_Send", Anchors = Anchors.Right, X = -Send / 2, Clicked = inputFieldChat.Focus });
        Children.Add(cover);
        SettingChat();
    }

    public void SettingChat() => cover.Active = !OptionValueToggle_TeamChat.isChatOn;

    public void Clear()
    {
        unheard.Clear();
        Empty();
    }

    /// <summary>The team has heard it after all.</summary>
    public void Hear(string text)
    {
        if (unheard.Find(said => said.Text == text) is not { } heard) return;
        unheard.Remove(heard);
        if (heard == shown) Empty();
        ShowUnheard();
    }

    void Empty() => (shown, inputFieldChat.Text) = (null, "");

    /// <summary>What is being written stays alone. What was said first may be given up last.</summary>
    void ShowUnheard()
    {
        if ((inputFieldChat.Text == "" || shown != null) && unheard.Find(static said => said.IsLost) is { } first) inputFieldChat.Text = (shown = first).Text;
    }

    void OnChatInputValueChange(string text)
    {
        if (Encoding.UTF8.GetByteCount(text) > LongestText) inputFieldChat.Text = TeamTexts.ByteSubstring(text, 0, LongestText);
        draft = inputFieldChat.Text;
        if (shown == null || shown.Text == draft) return;
        // The player has made something else of it.
        unheard.Remove(shown);
        shown = null;
    }

    void ChatSendOn(string typed) => Say(typed).Forget();

    /// <summary>What nobody could hear comes back.</summary>
    async Task Say(string typed)
    {
        string text = inputFieldChat.Text = typed.Trim();
        if (text == "") return;
        if (BadWords.AreIn(text))
        {
            UIManagerLobby.Say("Team_Chatting_Error_Wrong_Text", -120);
            return;
        }
        Empty();
        var said = unheard.Find(said => said.IsLost && said.Text == text);
        if (said == null) unheard.Add(said = new(text));
        said.IsLost = false;
        if (await ChatManager.Instance.Send(text)) unheard.Remove(said);
        else
        {
            said.IsLost = true;
            UIManagerLobby.Say("Networt_Error", -120);
        }
        ShowUnheard();
    }
}
