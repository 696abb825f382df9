using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>One goal: a kind, how many of it, and what each of them costs.</summary>
public sealed class MaptoolMissionInfo : Rect
{
    readonly MaptoolBoard maptoolBoard;

    /// <summary>As it is stored: a level may ask for "O1:", boxes of any strength.</summary>
    readonly BlockKey key;
    readonly InputControl inputGoal;

    public MaptoolMissionInfo(Block info, BlockKey key, MaptoolBoard maptoolBoard, ObjectContainer container,
        Action<MaptoolMissionInfo> onValueChange, Action<MaptoolMissionInfo> onClickDelete) : base(680, 56)
    {
        (BlockInfo, this.key, this.maptoolBoard) = (info, key, maptoolBoard);
        var icon = new MaptoolIcon(54);
        icon.ShowGoal(info, container);
        Components.Add(new HorizontalLayout { Spacing = 10 });
        Children.Add(icon);
        Children.Add(new Label(MaptoolLook.Text, BlockWords.NameOf(info)) { Width = 160, Height = 50 });
        Children.Add(inputGoal = new(180) { onValueChanged = _ => onValueChange(this) });
        Children.Add(new Button(Look.Blue, 104, 50, "Count") { Interactable = info.IsMapToolAutoTrackable, Clicked = OnClickTracking });
        Children.Add(new Label(MaptoolLook.Note, string.Create(CultureInfo.InvariantCulture, $"cost {Weight}")) { Width = 80, Height = 50 });
        Children.Add(MaptoolLook.DeleteButton(() => onClickDelete(this)));
    }

    public Block BlockInfo { get; }

    public int GetGoalCount() => inputGoal.GetValue();
    public void SetGoalCount(int value) => inputGoal.SetText(value);

    /// <summary>The next digits are the goal.</summary>
    public void Edit() => inputGoal.input.Focus();

    /// <summary>What one costs. A kind that was named without hit points costs something, too.</summary>
    int Weight => Math.Max(1, BlockInfo.GetMissionWeight());

    /// <summary>As many as come out of the blocks on the board; where one gives them without end, those that stand there.</summary>
    public void OnClickTracking()
    {
        long given = maptoolBoard.GetGivenCount(BlockInfo);
        SetGoalCount(!BlockInfo.IsMapToolAutoTrackingCountMultiply ? BlockInfo.GetMapToolAutoTrackingCount
            : given < int.MaxValue ? (int)given : maptoolBoard.GetEqualBlockCount(BlockInfo));
    }

    /// <summary>What the goal costs: the blocks on the board as they are, all others as much as the kind.</summary>
    public long Cost()
    {
        if (!BlockInfo.IsCountMissionByBoard) return (long)GetGoalCount() * Weight;
        var there = maptoolBoard.GetBoardMissionCost(BlockInfo);
        return there.missionCost + Math.Max(0, (long)GetGoalCount() - there.blockCount) * Weight;
    }

    /// <summary>"N:R:30"</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{key}:{GetGoalCount()}");
}
