using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>Moves the lobby's bars and buttons off the screen during builds and dialogs, and back.</summary>
public sealed partial class UIManagerLobby
{
    const float Out = 500, BackSeconds = 0.5f;

    /// <summary>The bars, each with the direction in which it leaves the screen.</summary>
    internal IReadOnlyList<(Rect Bar, Vector2 Way)> bars = [];

    Vector3[]? homes;

    /// <summary>
    /// Moves the bars off the screen, and calls back once they are gone. <see cref="isBuilding"/> is true until <see cref="EndTweenUi"/>
    /// has brought them back.
    /// </summary>
    public void SetTweenUi(Action? completeUi, float seconds)
    {
        homes ??= [.. bars.Select(bar => bar.Bar.Position)];
        (isBuilding, isPaying) = (true, false);
        var sequence = new Sequence();
        for (int i = 0; i < bars.Count; i++)
        {
            bars[i].Bar.SeenBeyond = PopupFrame.SeenBeside;
            sequence.Join(bars[i].Bar.MoveTo(homes[i] + new Vector3(bars[i].Way * Out, 0), seconds).With(Ease.OutQuint));
        }
        sequence.OnDone(() => completeUi?.Invoke());
    }

    /// <summary>Moves the bars back. Then touches are on again, unless the callback turns them off.</summary>
    public void EndTweenUi(Action? onAction)
    {
        SetEventSystem(false);
        var sequence = new Sequence();
        for (int i = 0; i < bars.Count && homes != null; i++)
            sequence.Join(bars[i].Bar.MoveTo(homes[i], BackSeconds).With(Ease.OutQuint));
        sequence.OnDone(() =>
        {
            // From here on the bars move only with their page, and are seen like the rest of it.
            foreach (var (bar, _) in bars) bar.SeenBeyond = 0;
            SetEventSystem(true);
            isBuilding = false;
            onAction?.Invoke();
        });
    }
}
