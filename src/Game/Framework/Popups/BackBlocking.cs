using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Dims what lies behind a popup. A touch on the dim closes the popup on top, if that popup allows it.</summary>
public sealed class BackBlocking : Component, IPointerTaker
{
    const float FadeTime = 0.3f;

    public static readonly Template Template = new(nameof(BackBlocking), static () =>
    {
        var block = new BackBlocking();
        return block.image = new(Color.Black) { Anchors = Anchors.Fill, Components = { block, block.canvas } };
    });

    Popup? popup;
    Image image = null!;
    readonly Canvas canvas = new() { HasOwnOrder = true };
    bool isMeant;

    public void SetBackBlock(Popup popup, int order)
    {
        this.popup = popup;
        canvas.SortingOrder = 2 * order;
        image.Margins = default;
        OpenBackBlock();
    }

    public void OpenBackBlock()
    {
        image.CatchesTouches = popup!.useBackBlockRayCastTarget;
        Tweens.KillAll(image);
        image.Color = popup.colorBackBlock.WithAlpha(0);
        image.ColorTo(popup.colorBackBlock, FadeTime).Unscaled();
    }

    /// <summary>Fades out. What lies behind can be tapped at once.</summary>
    public void CloseBackBlock(bool isRemove)
    {
        isMeant = image.CatchesTouches = false;
        Tweens.KillAll(image);
        // Evenly, so that the screen stays dark if the dim of another popup fades in meanwhile.
        image.FadeTo(0, FadeTime).With(Ease.Linear).Unscaled().OnDone(() =>
        {
            if (isRemove) ObjectGenerator.Instance.UnActiveObject(Object);
            else Object.Active = false;
        });
    }

    /// <summary>
    /// Closes the popup on top. Ignored if the press came soon after a popup had opened, changed or closed. Without this, a double click
    /// could close a popup that has just opened, or two popups at once.
    /// </summary>
    public void OnClickBackBlock()
    {
        if (isMeant) PopupManager.Instance.CloseByBackBlock();
    }

    /// <summary>Takes drags only so that they don't end as clicks. A swipe that was meant for the board must not close a popup.</summary>
    public bool Takes(PointerKind kind) => kind is PointerKind.Down or PointerKind.Click or PointerKind.Drag;

    public void OnPointer(in PointerEvent e)
    {
        var manager = PopupManager.Instance;
        if (e.Kind == PointerKind.Down) isMeant = manager.IsSettled && manager.GetCurrentPopup()!.ClosesFrom(e.Position);
        else if (e.Kind == PointerKind.Click) OnClickBackBlock();
    }
}
