namespace Velmorra.Engine.UI;

/// <summary>
/// Lets the controls of a scene get pointer and keyboard events. Every scene has one; while it is off, or once it is
/// destroyed, no control gets any. Code that polls the input isn't affected.
/// </summary>
public sealed class EventSystem : SceneObject
{
    static Scene? served;
    static EventSystem? current;

    public EventSystem() : base(nameof(EventSystem)) { }

    internal static bool IsOn
    {
        get
        {
            if (served != Scenes.Active)
            {
                served = Scenes.Active;
                current = served.GetDown<EventSystem>(inactiveToo: true);
                if (current == null) served.Children.Add(current = new());
            }
            return current is { IsRunning: true };
        }
    }

    internal static void Reset()
    {
        served = null;
        current = null;
    }
}
