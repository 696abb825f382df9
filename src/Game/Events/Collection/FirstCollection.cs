using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>Introduces the collection once, as soon as the player can take part.</summary>
static class FirstCollection
{
    const string Shown = "InitFirstCollect";

    public static IEnumerator<Wait>? Show()
    {
        if (Preferences.GetInt(Shown) != 0 || PlayerDataManager.Level < OptionDataManager.CollectionStartLevel
            || MNCollectEvent.OnClickCollectPopup() == null)
            return null;
        Preferences.SetInt(Shown, 1);
        return UntilFree();
    }

    /// <summary>
    /// Waits until the introduction is closed. If it has led to the next level's popup, this also waits until that popup is closed, so that
    /// nothing opens above it.
    /// </summary>
    static IEnumerator<Wait> UntilFree()
    {
        yield return Wait.Until(static () => !PopupManager.Instance.IsOpendedPopup());
    }
}
