using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A row for one goal: a kind of block, how many are asked for, and what one costs, as a measure of the work.</summary>
public sealed class MaptoolMissionInfo : Rect
{
    readonly MaptoolBoard maptoolBoard;

    /// <summary>
    /// The kind as the level names it, which may be less exact than the block itself: "O1:" asks for boxes of any strength.
    /// </summary>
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

    /// <summary>Puts the cursor into the field for the goal's number.</summary>
    public void Edit() => inputGoal.input.Focus();

    /// <summary>What one block costs. At least 1, since a goal that doesn't name the hit points would otherwise cost nothing.</summary>
    int Weight => Math.Max(1, BlockInfo.GetMissionWeight());

    /// <summary>
    /// Sets the goal's number to how many pieces the blocks on the board bring for it. If some blocks never stop giving them,
    /// sets it to how many blocks of the goal's kind there are. Paint can't be counted this way, and gets 1.
    /// </summary>
    public void OnClickTracking()
    {
        long given = maptoolBoard.GetGivenCount(BlockInfo);
        SetGoalCount(!BlockInfo.IsMapToolAutoTrackingCountMultiply ? BlockInfo.GetMapToolAutoTrackingCount
            : given < int.MaxValue ? (int)given : maptoolBoard.GetEqualBlockCount(BlockInfo));
    }

    /// <summary>
    /// What the whole goal costs. Blocks on the board count with their own strength, others with the usual one of their kind.
    /// </summary>
    public long Cost()
    {
        if (!BlockInfo.IsCountMissionByBoard) return (long)GetGoalCount() * Weight;
        var there = maptoolBoard.GetBoardMissionCost(BlockInfo);
        return there.missionCost + Math.Max(0, (long)GetGoalCount() - there.blockCount) * Weight;
    }

    /// <summary>The goal as a level stores it, like "N:R:30".</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{key}:{GetGoalCount()}");
}
