using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The panel for the level's goals.</summary>
public sealed class MaptoolMissionPanel : Rect
{
    const int CountOnBoard = -1;

    readonly List<MaptoolMissionInfo> infoList = [];
    readonly MaptoolBoard maptoolBoard;
    readonly MaptoolBlockSelectPanel blockSelectPanel;
    readonly Rect missionInfoParent;
    readonly Label textCost = new(MaptoolLook.Note) { Width = 480, Height = 50 };

    ObjectContainer container = null!;
    Action<MaptoolMissionPanel> onValueChanged = null!;

    public MaptoolMissionPanel(MaptoolBoard board, float width) : base(width, 0)
    {
        maptoolBoard = board;
        Components.Add(new VerticalLayout { Spacing = 8, Across = 0, FitsHeight = true });
        Children.Add(blockSelectPanel = new(width, side: 67, propertyRows: 3));
        Children.Add(new Rect(width, 56)
        {
            Components = { new HorizontalLayout { Spacing = 16 } },
            Children = { new Button(Look.Green, 180, 56, "Add") { Clicked = OnClickGenerate }, textCost },
        });
        Children.Add(MaptoolLook.List(width, 280, new VerticalLayout { FitsHeight = true }, out missionInfoParent));
    }

    public void InitBlocks(ObjectContainer container, Action<MaptoolMissionPanel> onValueChanged)
    {
        (this.container, this.onValueChanged) = (container, onValueChanged);
        blockSelectPanel.InitBlocks([.. BlockDataFactory.GetAllTypeBlocks().Where(kind => !kind.IsHideFromMissionRegister)], container);
    }

    void OnClickGenerate()
    {
        if (blockSelectPanel.SelectedBlockInfo is not { } picked || IsAlreadyExist(picked)) return;
        CreateMission(picked.Clone(), CountOnBoard);
        if (!picked.IsMapToolAutoTrackable) infoList[^1].Edit();
    }

    /// <summary>Whether there is a goal for the same blocks already. With two such goals, each block would count twice.</summary>
    public bool IsAlreadyExist(Block block) => infoList.Exists(info => info.BlockInfo.CollectKey == block.CollectKey);

    /// <param name="key">The kind as the level names it, if that is less exact than the block itself.</param>
    public void CreateMission(Block blockInfo, int goalValue, BlockKey? key = null)
    {
        var info = new MaptoolMissionInfo(blockInfo, key ?? new(blockInfo), maptoolBoard, container, OnValueChange, DeleteInfo);
        if (goalValue == CountOnBoard && blockInfo.IsMapToolAutoTrackable) info.OnClickTracking();
        else info.SetGoalCount(goalValue);
        missionInfoParent.Children.Add(info);
        infoList.Add(info);
        OnValueChange(info);
    }

    public void OnValueChange(MaptoolMissionInfo info)
    {
        ShowCost();
        onValueChanged(this);
    }

    public void DeleteInfo(MaptoolMissionInfo info)
    {
        MaptoolLook.Remove(info);
        infoList.Remove(info);
        OnValueChange(info);
    }

    public void ClearAll()
    {
        infoList.ForEach(MaptoolLook.Remove);
        infoList.Clear();
        ShowCost();
    }

    /// <summary>
    /// The goals as a level stores them, like "N:R:30,O3::5": kind, parameter (such as a colour or hit points) and number.
    /// </summary>
    public string GetMissionData() => string.Join(',', infoList);

    public List<(Block Block, int Goal)> GetMissionList() => [.. infoList.Select(info => (info.BlockInfo, info.GetGoalCount()))];

    public long GetTotalMissionCost() => infoList.Sum(info => info.Cost());

    /// <summary>Works out the cost anew when the panel appears, as the board may have changed.</summary>
    protected override void OnRunningChanged()
    {
        if (IsRunning) ShowCost();
    }

    void ShowCost() => textCost.Text = string.Create(CultureInfo.InvariantCulture, $"All goals together cost {GetTotalMissionCost()}");
}
