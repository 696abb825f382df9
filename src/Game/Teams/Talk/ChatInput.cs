using System.Text;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>The chat's input field. Enter sends the text, and so does a touch anywhere else, such as on the button.</summary>
sealed class ChatInput : Rect
{
    const int LongestText = 100;
    const float Send = 84, Gap = 10;

    /// <summary>The text that the player has typed but not sent. It is kept while the player plays a level.</summary>
    static string draft = "";

    readonly TextField inputFieldChat;

    sealed class Said(string text)
    {
        public string Text => text;

        /// <summary>Whether the text seems not to have reached the team.</summary>
        public bool IsLost { get; set; }
    }

    /// <summary>
    /// Sent texts that haven't reached the team yet, the oldest first. Lost texts return to the input field, one at a time.
    /// </summary>
    static readonly List<Said> unheard = [];

    /// <summary>The lost text that is back in the input field. Null if there is none.</summary>
    static Said? shown;

    /// <summary>Covers the field while the player has switched the chat off.</summary>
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
        // Enter takes the focus away from the field, but the player may want to write more.
        inputFieldChat.Entered = inputFieldChat.Focus;
        cover = new(null, 0, 0) { Anchors = Anchors.Fill, Clicked = static () => UIManagerLobby.Say("Team_Chatting_Error_Disabled") };
        Children.Add(inputFieldChat);
        Children.Add(new Button(Look.Green, Send, Send)
        {
            Name = "btnMessage", Icon = "Icon_Send", Anchors = Anchors.Right, X = -Send / 2, Clicked = inputFieldChat.Focus,
        });
        Children.Add(cover);
        SettingChat();
    }

    public void SettingChat() => cover.Active = !OptionValueToggle_TeamChat.isChatOn;

    public void Clear()
    {
        unheard.Clear();
        Empty();
    }

    /// <summary>Forgets a text that seemed lost but has reached the team.</summary>
    public void Hear(string text)
    {
        if (unheard.Find(said => said.Text == text) is not { } heard) return;
        unheard.Remove(heard);
        if (heard == shown) Empty();
        ShowUnheard();
    }

    void Empty() => (shown, inputFieldChat.Text) = (null, "");

    /// <summary>
    /// Puts the oldest lost text back into the input field, unless the player is writing a new text. Replaces a newer lost text in the
    /// field.
    /// </summary>
    void ShowUnheard()
    {
        if ((inputFieldChat.Text == "" || shown != null) && unheard.Find(static said => said.IsLost) is { } first) inputFieldChat.Text = (shown = first).Text;
    }

    void OnChatInputValueChange(string text)
    {
        if (Encoding.UTF8.GetByteCount(text) > LongestText) inputFieldChat.Text = TeamTexts.ByteSubstring(text, 0, LongestText);
        draft = inputFieldChat.Text;
        if (shown == null || shown.Text == draft) return;
        // The player has changed the lost text, so it counts as a new text.
        unheard.Remove(shown);
        shown = null;
    }

    void ChatSendOn(string typed) => Say(typed).Forget();

    /// <summary>Sends a text. If the text doesn't reach the team, it returns to the input field.</summary>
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
