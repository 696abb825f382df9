using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Shows a part of the interface above the popup on top, where it still takes touches.</summary>
public sealed class PopupOverUI : OverPopups
{
    Canvas canvas = null!;

    protected override void OnWake() => canvas = Object.Add(new Canvas());

    protected override void SortOver(int popup) => canvas.SortingOrder = popup + 1;
}
