/*
 * Stops the music, shows the praise panel for a moment and then hands over to the end-of-level
 * fireworks. Show counts the time frame by frame, starts the block conversion on the board's first
 * slot and closes the popup.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>
/// A short word for a win, before the moves that are left become fireworks. No level opens it yet: the fireworks begin without it.
/// </summary>
public sealed class PopupLevelClear : Popup
{
    const float waitTime = 1.5f;

    public static readonly Template Template = new(nameof(PopupLevelClear), static () =>
    {
        // Back key and backdrop are switched off because the fireworks start at the end of Show,
        // not on closing.
        var popup = new PopupLevelClear { colorBackBlock = Look.Dim, canBackButtonClose = false, useBackBlockClose = false };
        return new Rect(540, 260) { Components = { popup }, Children = { popup.panel } };
    });

    readonly GameClearPanel panel = new();
    float currentTime;

    public override void OnPopupOpen()
    {
        Audio.StopMusic();
        Audio.Play("level_completed");
        AppEventManager.OnPopupOpenCheck();
        currentTime = 0;
        if (CorvaltonIngameManager.Current is { } level) panel.InitData(level.outGameLevel, level.endClearMove);
        base.OnPopupOpen();
        Run(Show());
    }

    IEnumerator<Wait> Show()
    {
        // Looks for a tap in each frame, which a single long wait would miss. A permitted tap at
        // 0.6 seconds sets the time to 1.5 and ends the loop.
        while (currentTime < waitTime)
        {
            yield return Wait.NextFrame;
            currentTime += Time.Delta;
            if (WinShow.IsSkipped) currentTime = waitTime;
        }
        BoardManager.Instance.CreateActivate(BoardManager.Instance.firstSlot!.index, Activates.Common_BlockConvert_Param_StageEnd);
        OnPopupClose();
    }
}
