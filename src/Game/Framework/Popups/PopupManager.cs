using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// The stack of open popups. The popup on top dims the screen behind it. It also hides the popup below, unless it may overlap that popup.
/// </summary>
public sealed partial class PopupManager : SceneSingleton<PopupManager>
{
    readonly Stack<Popup> openedPopupList = new();

    /// <summary>
    /// A layer for counters that have to show above popups. Nothing in the game uses it yet: the lobby lifts its counters where they are.
    /// </summary>
    public SceneObject? currencyParents;

    /// <summary>The camera that shows the popups. By default it is the scene's own camera.</summary>
    public Camera? popupCamera { get => field.OrNone() ?? Camera.For(Layers.Popup); set; }
    public SceneObject? popupParent;
    public Template backBlockPrefab = BackBlocking.Template;

    static PopupManager() => GameLoop.OnReset(static () => OnPopupTransitionEvent = null);

    public static event Action<PopupTransitionEvent, E_Popup>? OnPopupTransitionEvent;

    /// <param name="isCanOverlay">Whether <paramref name="isOverlay"/> is used instead of the popup's own setting.</param>
    /// <param name="backBlockingOrder">Where in the stack the dim lies, counted from this popup. At -1 the dim lies behind the popup
    /// below as well, so that popup isn't dimmed.</param>
    public Popup Open(E_Popup type, Action? closeEvent = null, bool isCanOverlay = false, bool isOverlay = false,
        int backBlockingOrder = 0, bool isBlockCreate = true)
    {
        var template = PopupList.GetPopup(type) ?? throw new ArgumentException($"There is no template for {type}", nameof(type));
        isClosePopup = false;
        SceneControlManager.Instance.currentScene.OrNone()?.SetUILayer();
        PrepareStage();

        var popup = ObjectGenerator.Instance.GenerateObject<Popup>(template, popupParent)!;
        var model = template.Prototype.Get<Popup>()!;
        popup.type = type;
        popup.closeEvent = closeEvent;
        popup.canOverlapPopup = isCanOverlay ? isOverlay : model.canOverlapPopup;
        popup.IsCovered = false;
        popup.SetSortingOrder(openedPopupList.Count);
        popup.PlayOpenSound();
        if (popup.Object is Rect rect && model.Object is Rect size) rect.TakeSize(size);

        if (!popup.canOverlapPopup && GetCurrentPopup() is { } below) Cover(below);
        popup.BackBlock = isBlockCreate ? MakeBackBlock(popup, openedPopupList.Count + backBlockingOrder) : null;
        openedPopupList.Push(popup);

        OnPopupTransitionEvent?.Invoke(PopupTransitionEvent.PreEnter, type);
        popup.OnPopupOpen();
        popup.OnPopupShow();
        // The calls above may have closed or covered the popup again.
        if (openedPopupList.Contains(popup) && !popup.IsCovered)
            popup.PlayOpenAnimation(() => OnPopupTransitionEvent?.Invoke(PopupTransitionEvent.PostEnter, type));
        return popup;
    }

    public Popup? GetCurrentPopup() => openedPopupList.TryPeek(out var top) ? top : null;
    public E_Popup GetCurrentPopupType() => GetCurrentPopup()?.type ?? E_Popup.Null;
    public bool IsOpendedPopup() => openedPopupList.Count > 0;

    /// <summary>Whether a popup is open, on top or below others.</summary>
    public bool IsOpen(Popup popup) => openedPopupList.Contains(popup);

    /// <summary>The second popup from the top.</summary>
    public bool TryGetPreviousPopup(out Popup? previousPopup)
    {
        previousPopup = openedPopupList.Skip(1).FirstOrDefault();
        return previousPopup != null;
    }

    static void Cover(Popup popup)
    {
        popup.IsCovered = true;
        popup.PlayCloseAnimation(isRemove: false);
        popup.BackBlock?.CloseBackBlock(isRemove: false);
    }

    BackBlocking MakeBackBlock(Popup popup, int order)
    {
        var block = ObjectGenerator.Instance.GenerateObject<BackBlocking>(backBlockPrefab, popupParent)!;
        block.SetBackBlock(popup, order);
        block.Object.SiblingIndex = popup.Object.SiblingIndex;
        return block;
    }

    // Nothing in the game calls this yet.
    public Camera? GetPopupCamera() => popupCamera;
}
