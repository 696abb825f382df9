using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// The panel for what falls into the level. One list holds for all drop points, and each drop point may leave some of it out.
/// The rows show what the picked drop point drops. The callback for changes stores them in that drop point.
/// </summary>
public sealed partial class MaptoolSetGeneratorPanel : Rect
{
    const int NewRatio = 10, NoLimit = -1;

    readonly List<MaptoolGeneratorInfo> infoList = [];
    readonly Rect generateInfoParent, generatePresetInfoParent;
    readonly MaptoolBlockSelectPanel blockSelectPanel;
    readonly Label textPreset;

    ObjectContainer container = null!;
    Action<MaptoolSetGeneratorPanel> onValueChanged = null!;

    /// <summary>
    /// What “Add” does. True: it adds a kind to the list for all drop points. False: it adds a block to those that the picked
    /// drop point drops first.
    /// </summary>
    bool isRateMode = true;

    bool hasSource;

    /// <summary>Tells the user why a button did nothing.</summary>
    public Action<string>? Say { get; init; }

    public MaptoolSetGeneratorPanel(float width) : base(width, 0)
    {
        Components.Add(new VerticalLayout { Spacing = 8, Across = 0, FitsHeight = true });
        Children.Add(blockSelectPanel = new(width, side: 74, propertyRows: 1));
        Children.Add(AddRow());
        Children.Add(Titles());
        Children.Add(MaptoolLook.List(width, 500, new VerticalLayout { FitsHeight = true }, out generateInfoParent));
        Children.Add(textPreset = new(MaptoolLook.Note) { Width = width, Height = 30 });
        Children.Add(MaptoolLook.List(width, 190,
            new GridLayout(MaptoolGeneratorPresetInfo.Across, MaptoolGeneratorPresetInfo.Down) { FitsHeight = true }, out generatePresetInfoParent));
    }

    public void InitBlocks(ObjectContainer container, Action<MaptoolSetGeneratorPanel> onValueChanged)
    {
        (this.container, this.onValueChanged) = (container, onValueChanged);
        blockSelectPanel.InitBlocks(
            [.. BlockDataFactory.GetAllTypeBlocks().Where(kind => kind is { Layer: Module_3Match.Layer.Block, IsDropable: true, ShapeCount: 1 })], container);
    }

    public void SetRateMode(bool isRateMode) => this.isRateMode = isRateMode;

    /// <summary>
    /// Adds the picked block. The list for all drop points holds each kind only once, but a drop point can drop the same block
    /// first several times.
    /// </summary>
    void OnClickGenerate()
    {
        if (blockSelectPanel.SelectedBlockInfo is not { } picked) return;
        if (!isRateMode && !hasSource) Say.Raise(this, "Pick a source first: click one on the board.");
        else if (!isRateMode) CreatePresetInfo(picked.Clone());
        else if (!IsAlreadyExist(picked)) CreateRateInfo(picked.Clone(), NewRatio, NoLimit, firstGenerate: true);
    }

    public bool IsAlreadyExist(Block block) => infoList.Exists(info => info.BlockInfo.IsEqualBlock(block));

    public void CreateRateInfo(Block blockInfo, int ratio, int limit, bool firstGenerate)
    {
        var info = new MaptoolGeneratorInfo(blockInfo, container, ratio, limit, firstGenerate, OnValueChange, DeleteInfo);
        generateInfoParent.Children.Add(info);
        infoList.Add(info);
        OnValueChange(info);
    }

    public void DeleteInfo(MaptoolGeneratorInfo info)
    {
        MaptoolLook.Remove(info);
        infoList.Remove(info);
        RefreshAll();
        onValueChanged(this);
    }

    public void OnValueChange(MaptoolGeneratorInfo info)
    {
        onValueChanged(this);
        RefreshAll();
    }

    public void RefreshAll()
    {
        long total = infoList.Where(info => info.isActive).Sum(info => (long)info.GetGenerateRatio());
        foreach (var info in infoList) info.ShowProbability(total);
        for (int i = 0; i < presetList.Count; i++) presetList[i].Refresh(i, presetList[i] == currentPresetInfo);
    }

    public void ClearAll()
    {
        infoList.ForEach(MaptoolLook.Remove);
        infoList.Clear();
    }

    Rect AddRow()
    {
        var group = new ToggleGroup();
        Toggle Mode(string name, bool rate) => new(Look.Orange, 230, 56, name)
        {
            OffSkin = Look.Blue, Group = group, IsSelected = rate, Changed = isOn => { if (isOn) SetRateMode(rate); },
        };
        return new(Width, 56)
        {
            Components = { new HorizontalLayout { Spacing = 8 } },
            Children = { Mode("All sources", true), Mode("First drops", false), new Button(Look.Green, 180, 56, "Add") { Clicked = OnClickGenerate } },
        };
    }

    Rect Titles()
    {
        var line = new Rect(Width, 30);
        foreach (var (name, x) in new[] { ("Here", 0f), ("Weight", MaptoolGeneratorInfo.WeightAt), ("Limit (-1: none)", MaptoolGeneratorInfo.LimitAt),
                ("Share", MaptoolGeneratorInfo.ShareAt), ("At start", MaptoolGeneratorInfo.FirstAt) })
            line.Children.Add(new Label(MaptoolLook.Note, name) { Anchors = Anchors.Left, Pivot = new(0, 0.5f), X = x, Width = 184, Height = 30 });
        return line;
    }
}
