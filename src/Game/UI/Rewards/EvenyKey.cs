using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>The icon of what an event counts, like a key or a cookie, as it flies to the button of the event.</summary>
public sealed class EvenyKey : Component
{
    public static readonly Template Template = new(nameof(EvenyKey), static () =>
    {
        var key = new EvenyKey();
        return new Rect(76, 76) { Components = { key }, Children = { key.imgItem } };
    });

    readonly Image imgItem = new() { Size = new(76), KeepsAspect = true };

    public void Init(GameEndInfo.EventType type) => imgItem.Show(MNRes.GetEventSprietData(type));
}
