using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The goals above the board. They appear one after the other, so that each is seen.</summary>
sealed class GoalPanel : IngameMissionPanel
{
    const float Stagger = 0.13f, Seconds = 0.32f;

    /// <summary>The panel behind the goals, and the ribbon with the level's name on its edge.</summary>
    public required Rect[] frame;

    /// <summary>Lifts the goals above the dim behind a popup, so that they can be read; with false, puts them back.</summary>
    public void Lift(bool isUp)
    {
        foreach (var part in frame)
        {
            if (!part.IsAlive()) return;
            var canvas = part.Get<Canvas>()!;
            if (isUp) canvas.SortingOrder = 1;
            else canvas.HasOwnOrder = false;
            part.SetLayer(isUp ? Layers.Popup : Layers.Interface);
        }
    }

    /// <summary>Shows the goals of a level. One or two may be drawn larger.</summary>
    public override void InitMission(List<Mission> missions)
    {
        base.InitMission(missions);
        if (missionParent is GoalRow row) row.Largest = missions.Count <= 2 ? 1.12f : 1;
    }

    /// <summary>Whether every goal is ticked, with nothing still flying to it.</summary>
    public bool IsDone => missionUIList.Values.All(cell => cell.IsCheckImageEnable());

    public void PopIn(float delay)
    {
        int i = 0;
        foreach (var cell in missionUIList.Values) cell.Object.PopIn(0, Seconds).After(delay + i++ * Stagger);
    }
}
