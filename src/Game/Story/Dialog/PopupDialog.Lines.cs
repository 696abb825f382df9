using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>One line: who stands where, and the words as they are typed.</summary>
public sealed partial class PopupDialog
{
    const float StartDelay = 0.3f, LetterSeconds = 0.01f, FastLetterSeconds = 0.0001f, LettersPerSecond = 60;

    Engine.Routine? runningRoutine;
    Label? label;
    int charIdx, maxTxtDescCnt;

    /// <summary>Taps and the auto mode have to wait.</summary>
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

    /// <summary>What stands in the line acts on its way.</summary>
    IEnumerator<Wait> DialogueTextRoutine()
    {
        // Nobody waits for words that don't come.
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

    /// <summary>One, but more where frames take long: nobody waits for a slow machine.</summary>
    static int LettersInFrame => Math.Max(1, (int)MathF.Round(Time.UnscaledDelta * LettersPerSecond));

    /// <summary>All of it at once, and all that it brings about.</summary>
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

    /// <summary>A line without words has no bubble, and leaves the stage as it is.</summary>
    Label SetSpeechBubble()
    {
        if (maxTxtDescCnt == 0) return pnSpeech.dialogueText;
        stage.SearchShowCharacter(currentDialogData);
        float? speaker = stage.PlaceOf(currentDialogData.talker_name) ?? (pnPhoneBg.Active ? pnPhoneBg.X : null);
        pnSpeech.Show(currentDialogData, speaker, stage.RoomOn(currentDialogData.posType), isFirst: stage.OpenStrip());
        if (!EpisodeJobManager.IsRoomAlone) Audio.Play(currentDialogData.sbType switch { SpeechType.Bubble => "dl_thought_popup", SpeechType.Emphasis => "dl_shout_popup", _ => "dl_normal_popup" });
        return pnSpeech.dialogueText;
    }

    /// <summary>Nobody is there while the story itself speaks.</summary>
    Label SetNarration()
    {
        Audio.Play("dl_normal_popup");
        stage.InitRigCharacter(isDisappear: true);
        pnNarration.Active = true;
        Tweens.RewindAll(pnNarration);
        pnNarration.PunchScale(0.1f, 0.2f);
        pnNarration.Alpha = 0;
        pnNarration.FadeTo(1, StartDelay);
        return txtNarration;
    }
}
