using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>Calls back whenever its content comes into view.</summary>
sealed class Watch(Action opened) : Rect
{
    protected override void OnRunningChanged()
    {
        if (IsRunning) opened();
    }
}
