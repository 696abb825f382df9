using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>Scrolls vertical lists to one of their entries.</summary>
public sealed partial class UIManagerLobby
{
    const float BelowTop = 150, AShareHigher = 0.05f;

    /// <summary>Scrolls a list until an entry is near its upper edge, or as far as the list goes.</summary>
    /// <param name="scrollRect">The list. Its content may have changed in this very frame.</param>
    /// <param name="target">The entry, anywhere in the list's content.</param>
    /// <param name="below">How far the entry's upper edge will lie below that of the list.</param>
    public static void ScrollChange(ScrollView scrollRect, Rect target, float below = BelowTop)
    {
        scrollRect.Content.Get<LayoutGroup>()?.Arrange();
        float hidden = scrollRect.Content.Height - scrollRect.Viewport.Height;
        scrollRect.VerticalPosition = hidden <= 0 ? 1 : 1 - Math.Clamp((Depth(scrollRect.Content, target) - below) / hidden, 0, 1);
    }

    /// <summary>The distance from the upper edge of the content to the upper edge of an entry.</summary>
    static float Depth(Rect content, Rect target)
    {
        float top = content.ToLocal(target.World.Translation).Y + target.Corner.Y + target.Height;
        return content.Corner.Y + content.Height - top;
    }

    // Nothing in the game calls this yet.

    /// <summary>
    /// Waits until the list has content, then scrolls near an entry. The place is only estimated, from the entry's share of the list's
    /// height.
    /// </summary>
    public static IEnumerator<Wait> WaitForScrollChange(ScrollView scrollRect, Rect target)
    {
        while (scrollRect.Content.Height <= 0) yield return Wait.NextFrame;
        scrollRect.VerticalPosition = Math.Clamp(1 - Depth(scrollRect.Content, target) / scrollRect.Content.Height - AShareHigher, 0, 1);
    }
}
