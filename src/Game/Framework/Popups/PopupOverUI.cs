using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Lifts a piece of the interface, which takes touches there.</summary>
public sealed class PopupOverUI : OverPopups
{
    Canvas canvas = null!;

    protected override void OnWake() => canvas = Object.Add(new Canvas());

    protected override void SortOver(int popup) => canvas.SortingOrder = popup + 1;
}
