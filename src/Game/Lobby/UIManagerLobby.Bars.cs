using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>The bars make room for builds and dialogs, and come back.</summary>
public sealed partial class UIManagerLobby
{
    const float Out = 500, BackSeconds = 0.5f;

    /// <summary>Each with the way that it goes out.</summary>
    internal IReadOnlyList<(Rect Bar, Vector2 Way)> bars = [];

    Vector3[]? homes;

    /// <summary>Calls back once they are out.</summary>
    public void SetTweenUi(Action? completeUi, float seconds)
    {
        homes ??= [.. bars.Select(bar => bar.Bar.Position)];
        (isBuilding, isPaying) = (true, false);
        var sequence = new Sequence();
        for (int i = 0; i < bars.Count; i++)
            sequence.Join(bars[i].Bar.MoveTo(homes[i] + new Vector3(bars[i].Way * Out, 0), seconds).With(Ease.OutQuint));
        sequence.OnDone(() => completeUi?.Invoke());
    }

    /// <summary>Ends with input on, unless somebody still needs it off.</summary>
    public void EndTweenUi(Action? onAction)
    {
        SetEventSystem(false);
        var sequence = new Sequence();
        for (int i = 0; i < bars.Count && homes != null; i++)
            sequence.Join(bars[i].Bar.MoveTo(homes[i], BackSeconds).With(Ease.OutQuint));
        sequence.OnDone(() =>
        {
            SetEventSystem(true);
            isBuilding = false;
            onAction?.Invoke();
        });
    }
}
