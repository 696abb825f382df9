/*
 * Lists a level's goals as a row of cells, each with a picture and a number. InitMissionUI hands
 * the goals to Fill, which clears the row, gets one cell per goal from the object generator and
 * lets a callback fill it. The panel for a lost level overrides only that callback, to add a mark
 * to each cell.
 */
using System.Globalization;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using ObjectGenerator = Velmorra.Framework.ObjectGenerator;

namespace Velmorra.Level;

/// <summary>The level's goals and how many of each.</summary>
public class MissionPanel : Panel
{
    const float Cell = 128;

    static readonly Template missionCountPrefab = new(nameof(MissionCountUI), static () => new MissionCountUI(Cell));

    readonly GoalRow missionParent = new(530, 130, spacing: 8);

    public MissionPanel() : base(Look.Groove, 584, 140)
    {
        CatchesTouches = false;
        Children.Add(missionParent);
    }

    public virtual void InitMissionUI(IEnumerable<Mission> missions) => Fill(missions, static (cell, mission) => cell.InitUI(mission));

    protected void Fill(IEnumerable<Mission> missions, Action<MissionCountUI, Mission> show)
    {
        // Loops over a copy, so that taking a cell out of the row can't disturb the loop.
        foreach (var old in missionParent.Children.ToArray()) ObjectGenerator.Instance.UnActiveObject(old);
        foreach (var mission in missions) show((MissionCountUI)ObjectGenerator.Instance.GenerateObject(missionCountPrefab, missionParent)!, mission);
    }
}

/// <summary>The goals after a loss. Shows which goals were reached, and how much was missing for the others.</summary>
public sealed class MissionClearPanel : MissionPanel
{
    const string missionClearIcon = "Goal_Done", missionFailIcon = "Goal_Missed";

    /// <summary>
    /// The count is what is still missing: a goal with 3 left gets the "Goal_Missed" icon and the
    /// number 3, one with 0 left gets "Goal_Done" and no number.
    /// </summary>
    public override void InitMissionUI(IEnumerable<Mission> missions) =>
        Fill(missions, static (cell, mission) => cell.InitUI(mission, mission.count < 1 ? missionClearIcon : missionFailIcon));
}

/// <summary>One goal with its number, and after a loss with a mark.</summary>
public sealed class MissionCountUI : Rect
{
    readonly Image imageMission, imageCheck;
    readonly Label textMissionCount;

    public MissionCountUI(float size) : base(size, size)
    {
        Children.Add(imageMission = new("R", 92, 92) { Y = 10, KeepsAspect = true });
        Children.Add(textMissionCount = new(Look.Count with { Size = 36 }) { X = 20, Y = -40 });
        Children.Add(imageCheck = new("Goal_Done", 48, 48) { X = 42, Y = 36 });
    }

    public void InitUI(Mission mission)
    {
        Show(mission);
        // Switched off explicitly, since the cell is built with its mark visible and may have
        // shown one in an earlier use.
        imageCheck.Active = false;
    }

    public void InitUI(Mission mission, string checkIcon)
    {
        Show(mission);
        imageCheck.Active = true;
        imageCheck.Show(checkIcon);
    }

    void Show(Mission mission)
    {
        imageMission.Sprite = mission.Example.GetMissionIcon(LevelTemplates.Container.GetVisual(mission.block));
        // A count of zero or below leaves the text empty.
        textMissionCount.Text = mission.count > 0 ? mission.count.ToString(CultureInfo.InvariantCulture) : "";
    }
}
