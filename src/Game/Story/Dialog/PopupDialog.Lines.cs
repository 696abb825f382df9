using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>Plays one line: who stands where, and the words as they are typed.</summary>
public sealed partial class PopupDialog
{
    const float StartDelay = 0.3f, LetterSeconds = 0.01f, FastLetterSeconds = 0.0001f, LettersPerSecond = 60;

    Engine.Routine? runningRoutine;
    Label? label;
    int charIdx, maxTxtDescCnt;

    /// <summary>Whether taps and the auto mode can't move the scene on for the moment.</summary>
    bool isSkipDialog;

    void RunDialog()
    {
        dialogTimer = skipTimer = 0;
        string text = markers.SetAnimationDesc(TextOf(currentDialogData));
        maxTxtDescCnt = Markup.VisibleLength(text);
        charIdx = 0;
        runningRoutine?.Stop();
        pnPhoneBg.HideTab();
        if (currentDialogData.dialogType == DialogType.Message)
        {
            RunMessage(text);
            return;
        }
        isMessage = false;
        HideWords();
        label = currentDialogData.dialogType == DialogType.Narration ? SetNarration() : SetSpeechBubble();
        label.Text = text;
        label.VisibleLength = 0;
        isSkipDialog = true;
        runningRoutine = Run(DialogueTextRoutine());
    }

    /// <summary>Types the words of a line, and runs each marker when its place is reached.</summary>
    IEnumerator<Wait> DialogueTextRoutine()
    {
        // The markers of a line without words act at once.
        if (maxTxtDescCnt == 0) markers.PlayAnimation(0);
        yield return Wait.Until(static () => !SceneControlManager.Instance.IsChanging);
        yield return Wait.Seconds(StartDelay);
        isSkipDialog = false;
        stage.Talk(currentDialogData.talker_name, isTalking: true);
        while (charIdx < maxTxtDescCnt)
        {
            markers.PlayAnimation(charIdx);
            charIdx = Math.Min(maxTxtDescCnt, charIdx + LettersInFrame);
            label!.VisibleLength = charIdx;
            yield return Wait.Seconds(PlayerDataManager.dialogAutoStep == FastAuto ? FastLetterSeconds : LetterSeconds);
        }
        CompleteLine();
    }

    /// <summary>
    /// How many letters are typed in this frame: one, but more on a slow machine, so that the text takes no longer there.
    /// </summary>
    static int LettersInFrame => Math.Max(1, (int)MathF.Round(Time.UnscaledDelta * LettersPerSecond));

    /// <summary>Shows the whole line at once, runs its markers and asks its question.</summary>
    void CompleteLine()
    {
        runningRoutine?.Stop();
        isSkipDialog = false;
        charIdx = maxTxtDescCnt;
        label!.VisibleLength = int.MaxValue;
        stage.Talk(null, isTalking: false);
        markers.SkipMotionEffect();
        Ask();
    }

    void HideWords()
    {
        pnSpeech.Active = false;
        pnNarration.Active = false;
    }

    /// <summary>
    /// Shows the speaker with a speech bubble, and returns the bubble's label. For a line without words, nothing changes on the stage.
    /// </summary>
    Label SetSpeechBubble()
    {
        if (maxTxtDescCnt == 0) return pnSpeech.dialogueText;
        stage.SearchShowCharacter(currentDialogData);
        float? speaker = stage.PlaceOf(currentDialogData.talker_name) ?? (pnPhoneBg.Active ? pnPhoneBg.X : null);
        pnSpeech.Show(currentDialogData, speaker, stage.RoomOn(currentDialogData.posType), isFirst: stage.OpenStrip());
        if (!EpisodeJobManager.IsRoomAlone)
            Audio.Play(currentDialogData.sbType switch { SpeechType.Bubble => "dl_thought_popup", SpeechType.Emphasis => "dl_shout_popup", _ => "dl_normal_popup" });
        return pnSpeech.dialogueText;
    }

    /// <summary>Clears the stage for the narrator, and returns the label for the narrator's words.</summary>
    Label SetNarration()
    {
        Audio.Play("dl_normal_popup");
        stage.InitRigCharacter(isDisappear: true);
        pnNarration.Active = true;
        Tweens.RewindAll(pnNarration);
        Tweens.RewindAll(txtNarration);
        txtNarration.PunchScale(0.1f, 0.2f);
        pnNarration.Alpha = 0;
        pnNarration.FadeTo(1, StartDelay);
        return txtNarration;
    }
}
