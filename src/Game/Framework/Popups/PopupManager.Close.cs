using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Closes popups. The touch that closes the last popup doesn't reach what lies behind it.</summary>
public sealed partial class PopupManager
{
    const float TouchPause = 0.1f;

    /// <summary>
    /// True for a moment after the last popup has closed. Meanwhile the lobby's room ignores taps, since the same tap could reach it.
    /// </summary>
    public bool isClosePopup;
    Engine.Routine? runningRoutine;
    float lastChange;

    /// <summary>Whether the popup on top listens, and has looked as it does now for longer than a double click takes.</summary>
    internal bool IsSettled => Time.UnscaledNow >= lastChange + DoubleClick.Seconds && GetCurrentPopup() is { IsListening: true };

    /// <summary>Called when the player sees another popup than before, or something else on it.</summary>
    internal void NoteChange()
    {
        lastChange = Time.UnscaledNow;
        DoubleClick.Expect();
    }

    /// <summary>
    /// Closes the popup on top without calling its callback, and shows the popup below. The callback is removed. Otherwise the pooled popup
    /// would keep the callback's owner alive, and with it a whole scene.
    /// </summary>
    public void Close()
    {
        if (!openedPopupList.TryPop(out var popup)) return;
        NoteChange();
        popup.closeEvent = null;
        OnPopupTransitionEvent?.Invoke(PopupTransitionEvent.PreExit, popup.type);
        popup.PlayCloseSound();
        var block = popup.BackBlock;
        popup.BackBlock = null;
        popup.PlayCloseAnimation(isRemove: true);
        block?.CloseBackBlock(isRemove: true);
        SceneControlManager.Instance.currentScene.OrNone()?.SetUILayer();
        CheckClose();
        if (GetCurrentPopup() is not { } top) return;
        if (top.IsCovered) Uncover(top);
        top.OnPopupShow();
    }

    /// <summary>Closes all popups, one after the other, without calling their callbacks.</summary>
    public void CloseAll()
    {
        while (IsOpendedPopup()) Close();
    }

    /// <summary>Closes the popup on top after a touch on the dim behind it, if the popup allows that.</summary>
    public void CloseByBackBlock()
    {
        if (GetCurrentPopup() is { useBackBlockClose: true } popup) popup.OnClickBackBlock();
    }

    /// <summary>Removes all popups at once, without animations, sounds or callbacks.</summary>
    public void DeleteAllPopup()
    {
        while (openedPopupList.TryPop(out var popup))
        {
            ObjectGenerator.Instance.UnActiveObject(popup.BackBlock?.Object);
            popup.BackBlock = null;
            popup.closeEvent = null;
            popup.ReturnToPool();
        }
    }

    public void CheckClose()
    {
        isClosePopup = false;
        runningRoutine?.Stop();
        runningRoutine = Run(CloseCheck());
    }

    public IEnumerator<Wait> CloseCheck()
    {
        if (IsOpendedPopup()) yield break;
        isClosePopup = true;
        yield return Wait.Seconds(TouchPause);
        isClosePopup = false;
    }

    static void Uncover(Popup popup)
    {
        popup.IsCovered = false;
        popup.Object.Active = true;
        popup.PlayOpenAnimation(null);
        popup.ListenAnew();
        if (popup.BackBlock == null) return;
        popup.BackBlock.Object.Active = true;
        popup.BackBlock.OpenBackBlock();
    }
}
