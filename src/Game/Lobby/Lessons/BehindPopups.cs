using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>What points at the lobby isn't seen while a popup lies above it, as when the player asks to leave.</summary>
sealed class BehindPopups(Group lesson) : Component, IUpdate
{
    const float Seconds = 0.2f;

    /// <summary>No tween: the lesson ends all of its own whenever it points at something new.</summary>
    public void Update()
    {
        float wanted = PopupManager.Instance.IsOpendedPopup() ? 0 : 1, step = Time.UnscaledDelta / Seconds;
        if (lesson.Alpha != wanted) lesson.Alpha = Math.Clamp(wanted, lesson.Alpha - step, lesson.Alpha + step);
    }
}
