/*
 * Lays out the collection's panel: a tappable bar with a gauge, and a time tag beside it. Build
 * wires the click and puts the component on the outer rectangle, while the rest of the class
 * switches only the inner view.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Events;

public sealed partial class MNCollectEvent
{
    const float Breadth = 370, Tallness = 54, Gap = 32;

    /// <summary>
    /// Shifted left by half of tag plus gap, so that bar and tag together are centred.
    /// </summary>
    readonly Button view = new(null, Breadth, Tallness) { Name = "Collection", X = -(TimeTag.SmallBreadth + Gap) / 2 };
    readonly TimeTag timer = new(isSmall: true) { X = (Breadth + TimeTag.SmallBreadth) / 2 + Gap };
    /// <summary>
    /// The 52 less in width leaves room for the pictures that stick out at both ends.
    /// </summary>
    internal readonly CollectGauge gauge = new(Breadth - 52, 36);

    /// <summary>Builds the collection's panel. Only the panel's view is ever hidden: the component always runs.</summary>
    public static Rect Build()
    {
        var collection = new MNCollectEvent();
        collection.gauge.Piece.Show(MNRes.GetEventSprietData(GameEndInfo.EventType.BlockCollect));
        collection.view.Clicked = collection.OnClickInitCollectPopup;
        collection.view.Children.Add(new Panel(Look.Counter, Breadth, Tallness) { CatchesTouches = false });
        collection.view.Children.Add(collection.timer);
        collection.view.Children.Add(collection.gauge);
        return new(Breadth, Tallness) { Components = { collection }, Children = { collection.view } };
    }
}
