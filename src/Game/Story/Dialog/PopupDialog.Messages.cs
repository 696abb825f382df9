/*
 * Plays chat lines one at a time. RunMessage starts Receive for lines on the left, which post
 * themselves, and Write for the others, which types the text and then waits for OnClickMessage.
 * Both paths end in Post and GoOnChatting, which leads to a question or, after a pause, to
 * NextDialog.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>
/// A chat on the phone. Other people's messages appear by themselves, but the player has to send their own. A tap after the last message
/// closes the chat.
/// </summary>
public sealed partial class PopupDialog
{
    const float WriteDelay = 0.5f, ReadSeconds = 1.3f, SentSeconds = 1, ThinkSeconds = 1;

    readonly DialogChat pnMessageBg;

    /// <summary>
    /// When a popup above closes, OnPopupShow reads isPosted: false runs the line again, true only
    /// goes on, so a message isn't posted twice.
    /// </summary>
    bool isMessage, isMessageSend, isMessageEnd, isPosted;
    DialogMessageText? newest;

    /// <summary>Whether the next message is a photo.</summary>
    bool isImage;

    void Chat()
    {
        ShowPhone(pnMessageBg);
        pnMessageBg.Init(MNRes.GetCharacterName(currentDialogData.nickname));
        Audio.Play("dl_recieve_massage");
    }

    void RunMessage(string text)
    {
        // While isSkipDialog is set, SkipDialog returns early, so a tap can't move past a message.
        isMessage = isSkipDialog = true;
        isMessageSend = isImage = isPosted = false;
        runningRoutine = Run(currentDialogData.posType == DialogCharPos.Left ? Receive(text) : Write(text));
    }

    IEnumerator<Wait> Receive(string text)
    {
        charIdx = maxTxtDescCnt;
        markers.SkipMotionEffect();
        yield return Wait.Until(() => !IsSliding);
        // At the end nothing is posted; the next tap reaches SkipDialog, which slides the chat
        // away.
        if (isMessageEnd) isSkipDialog = false;
        else
        {
            Post(text).TextDotRutine();
            GoOnChatting(ReadSeconds);
        }
    }

    IEnumerator<Wait> Write(string text)
    {
        var box = pnMessageBg.messageDialogueText;
        (box.Text, box.VisibleLength) = (text, 0);
        yield return Wait.Seconds(WriteDelay);
        while (charIdx < maxTxtDescCnt)
        {
            // The cap makes the count end exactly at the length: ten letters in steps of four give
            // 4, 8, 10.
            charIdx = Math.Min(maxTxtDescCnt, charIdx + LettersInFrame);
            box.VisibleLength = charIdx;
            yield return Wait.Seconds(LetterSeconds);
        }
        markers.SkipMotionEffect();
        if (isImage) pnMessageBg.Photo = currentDialogData.background;
        isMessageSend = pnMessageBg.sendEffect = true;
    }

    void OnClickMessage()
    {
        // The auto mode also calls this after each rest, so only a fully typed message passes, and
        // only once.
        if (!isMessageSend) return;
        isMessageSend = pnMessageBg.sendEffect = false;
        pnMessageBg.Send();
        string text = pnMessageBg.messageDialogueText.Text;
        pnMessageBg.messageDialogueText.Text = "";
        pnMessageBg.Photo = null;
        Post(text);
        GoOnChatting(SentSeconds);
    }

    DialogMessageText Post(string text)
    {
        isPosted = true;
        return newest = pnMessageBg.Post(currentDialogData, text, isImage ? currentDialogData.background : null);
    }

    /// <summary>Shows the newest message at once if its dots are still there.</summary>
    void SetMessageSkip()
    {
        if (isMessage && newest.IsAlive()) newest.SetSkipText();
    }

    void GoOnChatting(float after)
    {
        // A question takes the place of the timer, so the chat doesn't run on beneath it.
        if (!Ask(ThinkSeconds + AskDelay)) runningRoutine = Run(NextMessageDialogRutine(after));
    }

    IEnumerator<Wait> NextMessageDialogRutine(float after)
    {
        yield return Wait.Seconds(after);
        NextDialog();
    }
}
