using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>Hides a part of the lobby while a popup is open: the counters, the buttons, and a lesson that points at them.</summary>
sealed class BehindPopups(Group group) : Component, IUpdate
{
    const float Seconds = 0.2f, Patience = 0.1f;

    float freeSince;

    int lifts;

    /// <summary>Whether the part is shown above the popup. Everybody who lifts the part has to put it back.</summary>
    public bool IsLifted => lifts > 0;

    public void Lift(bool isUp) => lifts = Math.Max(0, lifts + (isUp ? 1 : -1));

    public static void Add(Rect thing)
    {
        var group = new Group();
        thing.Components.Add(group);
        thing.Components.Add(new BehindPopups(group));
    }

    /// <summary>
    /// Fades without a tween, since other code stops all tweens of the same object. Waits a moment before it shows the
    /// part again, as another popup may follow.
    /// </summary>
    public void Update()
    {
        if (PopupManager.Instance.IsOpendedPopup() && !IsLifted) freeSince = Time.UnscaledNow;
        float wanted = Time.UnscaledNow > freeSince + Patience ? 1 : 0, step = Time.UnscaledDelta / Seconds;
        if (group.Alpha != wanted) group.Alpha = Math.Clamp(wanted, group.Alpha - step, group.Alpha + step);
    }
}
