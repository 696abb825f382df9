using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Closing popups, and what the touch that closed the last one must not do.</summary>
public sealed partial class PopupManager
{
    const float TouchPause = 0.1f;

    /// <summary>True for a moment after the last popup closed, so that the same touch does not reach the room behind.</summary>
    public bool isClosePopup;
    Engine.Routine? runningRoutine;

    /// <summary>Closes the popup on top. In the pool it would keep whoever opened it, and with them a whole scene.</summary>
    public void Close()
    {
        if (!openedPopupList.TryPop(out var popup)) return;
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

    /// <summary>One after the other; whoever opened them isn't told.</summary>
    public void CloseAll()
    {
        while (IsOpendedPopup()) Close();
    }

    /// <summary>The touch on a back block.</summary>
    public void CloseByBackBlock()
    {
        if (GetCurrentPopup() is { useBackBlockClose: true } popup) popup.OnClickBackBlock();
    }

    /// <summary>Takes all popups away at once; nobody is told.</summary>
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
        if (popup.BackBlock == null) return;
        popup.BackBlock.Object.Active = true;
        popup.BackBlock.OpenBackBlock();
    }
}
