using System.Globalization;
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using static Module_3Match.InGameManager;

namespace Module_3Match;

/// <summary>Shows how many moves or how much time is left.</summary>
public class IngameModePanel : Component
{
    /// <summary>From this number down, each change is shown with a stronger bounce.</summary>
    const int Few = 5;

    public Label text = null!;
    int? shown;

    public virtual void UpdateState(int param)
    {
        text.Text = InGameManager.Instance.gameMode == GameMode.TimeLimit
            ? string.Create(CultureInfo.InvariantCulture, $"{param / 60:D2}:{param % 60:D2}")
            : param.ToString(CultureInfo.InvariantCulture);
        if (shown is { } before && before != param && Object.IsRunning)
        {
            Tweens.KillAll(text);
            text.Scale = Vector2.One;
            text.PunchScale(param <= Few ? 0.45f : 0.22f, 0.35f, 2, 0.6f);
        }
        shown = param;
    }

    /// <summary>The place on the board that lies under the number. Things can fly off from there.</summary>
    public virtual Vector3 GetUIPosition() => InGameManager.Instance.CameraAssistant?.ToBoard(text) ?? default;
}
