using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>Isn't seen while a popup lies above the lobby: neither its counters and buttons nor a lesson that points at them.</summary>
sealed class BehindPopups(Group group) : Component, IUpdate
{
    const float Seconds = 0.2f, Patience = 0.1f;

    float freeSince;

    int lifts;

    /// <summary>For the time being it lies above the popup, and is seen: until all who have lifted it put it back.</summary>
    public bool IsLifted => lifts > 0;

    public void Lift(bool isUp) => lifts = Math.Max(0, lifts + (isUp ? 1 : -1));

    public static void Add(Rect thing)
    {
        var group = new Group();
        thing.Components.Add(group);
        thing.Components.Add(new BehindPopups(group));
    }

    /// <summary>No tween: others end all of theirs on the same thing. One popup may follow the other.</summary>
    public void Update()
    {
        if (PopupManager.Instance.IsOpendedPopup() && !IsLifted) freeSince = Time.UnscaledNow;
        float wanted = Time.UnscaledNow > freeSince + Patience ? 1 : 0, step = Time.UnscaledDelta / Seconds;
        if (group.Alpha != wanted) group.Alpha = Math.Clamp(wanted, group.Alpha - step, group.Alpha + step);
    }
}
