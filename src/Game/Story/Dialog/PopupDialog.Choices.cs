using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Velmorra.Story;

/// <summary>Questions to the player. The lines that follow the chosen answer are played first, then the scene goes on.</summary>
public sealed partial class PopupDialog
{
    const float AskDelay = 0.5f;

    readonly DialogChoices pnSelect = new() { Y = 282 }, pnSelectPhone = new(570) { Y = -414 };

    bool isAsking;

    DialogChoices CheckPnSelect() => isMessage ? pnSelectPhone : pnSelect;

    /// <summary>Asks the question of the current line, and ignores taps until it is answered. False if the line asks nothing.</summary>
    bool Ask(float delay = AskDelay)
    {
        var choices = SetSelectSpecData();
        if (currentDialogData.id == 0 || choices.Count == 0) return false;
        isSkipDialog = isAsking = true;
        runningRoutine = Run(ActiveSelectItemRutine(choices, delay));
        return true;
    }

    IEnumerator<Wait> ActiveSelectItemRutine(List<SpecDialogData> choices, float delay)
    {
        yield return Wait.Seconds(delay);
        Audio.Play("dl_question_popup");
        pnMessageBg.CanWrite = false;
        CheckPnSelect().Show(
            choices.ConvertAll(choice => currentDialogData.key == 0 ? choice.text ?? "" : TextOf(choice)),
            taken => OnClickSeletIdx(choices[taken].id));
    }

    void OnClickSeletIdx(int idx)
    {
        isSkipDialog = isAsking = false;
        pnMessageBg.CanWrite = true;
        listDialogData.InsertRange(currentSequence + 1, SetSelectSpecData(idx).TakeWhile(CanRead));
        NextDialog();
    }

    /// <summary>
    /// The answers to the current line's question. Uses the episode of the line, because the photo album also plays scenes of other
    /// episodes.
    /// </summary>
    List<SpecDialogData> SetSelectSpecData() => table.Answers(currentDialogData.group_id, currentDialogData.id);

    /// <summary>The lines that follow an answer.</summary>
    List<SpecDialogData> SetSelectSpecData(int idx) => table.After(idx);
}
