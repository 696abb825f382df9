using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The goals come one after the other, so that each is seen.</summary>
sealed class GoalPanel : IngameMissionPanel
{
    const float Stagger = 0.13f, Seconds = 0.32f;

    /// <summary>The panel on which they stand, and the level's name over its edge.</summary>
    public required Rect[] frame;

    /// <summary>Above the dark of a popup, so that they can be read.</summary>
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

    /// <summary>Few may be larger, below the ribbon of the level's name.</summary>
    public override void InitMission(List<Mission> missions)
    {
        base.InitMission(missions);
        if (missionParent is GoalRow row) row.Largest = missions.Count <= 2 ? 1.12f : 1;
    }

    /// <summary>Every goal is ticked, with nothing on its way to it.</summary>
    public bool IsDone => missionUIList.Values.All(cell => cell.IsCheckImageEnable());

    public void PopIn(float delay)
    {
        int i = 0;
        foreach (var cell in missionUIList.Values) cell.Object.PopIn(0, Seconds).After(delay + i++ * Stagger);
    }
}
