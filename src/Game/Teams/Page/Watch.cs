using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>Tells whenever what stands in it comes into view.</summary>
sealed class Watch(Action opened) : Rect
{
    protected override void OnRunningChanged()
    {
        if (IsRunning) opened();
    }
}
