using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>Tells that a new month of the pass begins.</summary>
public sealed class PopupVIPPassStart() : PassMonthPopup("Cheer")
{
    public static readonly Template Template = new(nameof(PopupVIPPassStart), static () => Build(new PopupVIPPassStart(), "Start", 610,
        new Rect { Y = 96, Scale = new(1.75f), Children = { PassGuide.Path() } },
        PassTimeLeft.Build(Anchors.Bottom, 0, 32)));
}
