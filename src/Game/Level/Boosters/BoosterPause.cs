using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>While the board moves no booster can be used, and the buttons say so.</summary>
sealed class BoosterPause(BoosterEnabler enabler, IngameBoosterButton[] buttons) : Component, IUpdate
{
    public void Update()
    {
        if (PopupManager.Instance.IsOpendedPopup()) return;
        bool isReady = enabler.isSelecting || enabler.IsBoosterUseable();
        foreach (var button in buttons) button.ShowReady(isReady);
    }
}
