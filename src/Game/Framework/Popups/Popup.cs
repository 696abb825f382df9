using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// Base of all popups, which only <see cref="PopupManager"/> opens and closes. Its object is pooled: it wakes once and is opened many
/// times. Overrides of the wake hook must call the base first.
/// </summary>
public partial class Popup : Component
{
    Canvas canvas = null!;
    AsBuilt built = null!;
    public E_Popup type;
    public Action? closeEvent;
    protected string popupName = "";
    public bool isOpenTweening = true;
    public bool isCloseTweening;
    public bool useBackBlockRayCastTarget = true;
    public Color colorBackBlock = Color.Black.WithAlpha(0.78431f);
    public string openSoundID = "", closeSoundID = "";
    public bool canBackButtonClose = true;
    public bool useBackBlockClose = true;

    /// <summary>Whether the popup below stays visible when this popup opens.</summary>
    public bool canOverlapPopup;

    /// <summary>The dim behind this popup. Null if there is none.</summary>
    internal BackBlocking? BackBlock { get; set; }

    /// <summary>
    /// Whether a popup above hides this one. Until that popup closes, this one is switched off, which also ends its routines.
    /// </summary>
    internal bool IsCovered { get; set; }

    /// <summary>Whether this popup is open, and no other lies above it. Only the popup on top can be closed.</summary>
    public bool IsOnTop => PopupManager.Instance.GetCurrentPopup() == this;

    /// <summary>
    /// Whether the popup opens by itself, and a tap on it can cost something for good. Such a popup doesn't listen until the
    /// <see cref="StrayTaps"/> are over.
    /// </summary>
    protected virtual bool IsCostly => false;

    /// <summary>
    /// Whether a click on the dim closes the popup. A wide window has much of it beside the screen, and who clicks there only wants to leave:
    /// that must not cost anything.
    /// </summary>
    internal bool ClosesFrom(Vector2 place) => !IsCostly || Screen.Contains(place);

    internal bool IsListening => canvas.TakesTouches;

    /// <summary>Whether not even the back key works yet, because the player may still be tapping on what was there before.</summary>
    internal bool IsWaiting => IsCostly && !PopupManager.Instance.IsSettled;

    public string PopupName => popupName == "" ? type.ToString() : popupName;

    protected override void OnWake()
    {
        canvas = Object.Add(new Canvas { HasOwnOrder = true });
        built = new(Object);
    }

    /// <summary>Moves parts of the interface to other layers, for popups that need this while they are on top.</summary>
    public virtual void SetUILayer() { }

    /// <summary>Called once for each opening: the place to fill in the contents.</summary>
    public virtual void OnPopupOpen() { }

    /// <summary>Called whenever the popup comes to the top.</summary>
    public virtual void OnPopupShow() => SetUILayer();

    public virtual void OnClickBackKey() => OnPopupClose();
    public virtual void OnClickBackBlock() => OnPopupClose();

    /// <summary>
    /// Closes the popup if it is on top, and calls <see cref="closeEvent"/>. Called by buttons, the dim and the back key. Override it only
    /// if the popup may do something else than close. What follows the closing belongs in <see cref="OnPopupClosed"/>.
    /// </summary>
    public virtual void OnPopupClose()
    {
        if (!IsOnTop) return;
        var tell = closeEvent;
        PopupManager.Instance.Close();
        tell?.Invoke();
        OnPopupClosed();
    }

    /// <summary>Called after the popup has closed through <see cref="OnPopupClose"/>. Not called when the manager closed it.</summary>
    protected virtual void OnPopupClosed() { }

    public void PlayOpenSound() => Audio.Play(openSoundID);
    public void PlayCloseSound() => Audio.Play(closeSoundID);

    /// <summary>Sets the popup's place in the stack, from 0. The dims behind the popups lie between them, on the even numbers.</summary>
    public void SetSortingOrder(int order) => canvas.SortingOrder = 2 * order + 1;
    public int GetSortingOrder() => canvas.SortingOrder;
}
