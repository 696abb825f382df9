using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>Calls back whenever its content becomes visible.</summary>
sealed class Watch(Action opened) : Rect
{
    protected override void OnRunningChanged()
    {
        if (IsRunning) opened();
    }
}
