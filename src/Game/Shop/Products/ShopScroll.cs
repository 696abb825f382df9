/*
 * Shows the running offers as pages side by side and moves them past a clipped view. SetShop
 * rebuilds the pages and their gauges, OnPointer hands drags to the PageTurner, and Update asks it
 * each frame for the place from which all pages are positioned. The timer and the turner are
 * shared: a drag restarts the one and steers the other.
 */
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>The shop's carousel of offers, one at a time. It goes on to the next by itself, or when dragged.</summary>
sealed class ShopScroll : Component, IUpdate, IPointerTaker
{
    const float Foot = 30, LeastShown = 0.1f;

    readonly Rect view = new() { Anchors = Anchors.Fill, Margins = new(0, Foot, 0, 0), Components = { new ClipArea { Beyond = new(8, 8, 8, 20) } } };
    readonly Rect gaugeParent = new(0, Foot)
    {
        Anchors = Anchors.BottomEdge, Y = Foot / 2, Components = { new HorizontalLayout { Spacing = 10, Along = 0.5f } },
    };
    readonly float autoScrollDuration = OptionDataManager.GetOptionFromSpec_Int("ShopAutoScrollDuration", 5000) / 1000f;
    readonly List<Rect> panelList = [];
    readonly List<ProgressBar> gaugeList = [];
    PageTurner turner = new(1);
    float autoScrollTimer;

    public Rect Build() => new(0, ItemShopSlot.Tallest + Foot)
    {
        Name = "Carousel", CatchesTouches = true, Components = { this }, Children = { view, gaugeParent },
    };

    public void SetShop(List<SpecShop> shopList)
    {
        foreach (var old in panelList.Concat<Rect>(gaugeList)) old.Destroy();
        panelList.Clear();
        gaugeList.Clear();
        foreach (var product in shopList)
        {
            var slot = new ItemShopSlot(isLobbyTab: false) { Anchors = Anchors.TopEdge, Pivot = new(0.5f, 1) };
            slot.SetData(product, isMore: false);
            panelList.Add(new() { Anchors = Anchors.Fill, Children = { slot } });
            view.Children.Add(panelList[^1]);
            // A single offer needs no gauge. Its page stays, since (0 + 1) % 1 is 0 again.
            if (shopList.Count == 1) break;
            gaugeList.Add(new(64, 18));
            gaugeParent.Children.Add(gaugeList[^1]);
        }
        turner = new(Math.Max(1, shopList.Count));
        autoScrollTimer = autoScrollDuration;
    }

    public bool Takes(PointerKind kind) => kind.IsDrag();

    /// <summary>
    /// Only mostly horizontal movements are taken; a vertical one is left to the list around the
    /// carousel.
    /// </summary>
    public bool WantsDrag(Vector2 movement) => Math.Abs(movement.X) > Math.Abs(movement.Y);

    public void OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerKind.DragBegin)
        {
            turner.BeginDrag();
            autoScrollTimer = autoScrollDuration;
        }
        else if (e.Kind == PointerKind.Drag) turner.Drag(e.Movement.X, view.Width);
        else if (e.Kind == PointerKind.DragEnd) turner.EndDrag();
    }

    public void Update()
    {
        // The timer stands still during a drag, because the subtraction is skipped then. There
        // must be a page when it runs out, as the count is the divisor below; ShopShelf hides the
        // carousel if there are no offers.
        if (!turner.IsDragged && (autoScrollTimer -= Time.UnscaledDelta) < 0)
        {
            autoScrollTimer = autoScrollDuration;
            turner.GoTo((turner.Target + 1) % panelList.Count);
        }
        turner.Move(Time.UnscaledDelta);
        for (int i = 0; i < panelList.Count; i++)
        {
            // At place 0.25 and a width of 600, page 0 stands at -150 and page 1 at 450. Page 2,
            // at 1050, is switched off.
            float x = (i - turner.Place) * view.Width;
            panelList[i].AnchoredPosition = new(x, 0);
            panelList[i].Active = Math.Abs(x) < view.Width;
        }
        for (int i = 0; i < gaugeList.Count; i++)
            gaugeList[i].Fill(i == turner.Target ? LeastShown + (1 - autoScrollTimer / autoScrollDuration) * (1 - LeastShown) : 0);
    }
}
