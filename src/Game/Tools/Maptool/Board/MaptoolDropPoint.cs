using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Marks a cell into which new pieces fall. Keeps which of the level's pieces don't fall here, and which come first.</summary>
public sealed class MaptoolDropPoint : MaptoolMark
{
    readonly Image imageSelect = new("Maptool_Picked") { SortingOrder = MarkOrder + 1, Active = false };

    public MaptoolDropPoint()
    {
        Children.Add(new Image("Maptool_Drop") { SortingOrder = MarkOrder });
        Children.Add(imageSelect);
    }

    /// <summary>The pieces of the level's list that don't fall here, as keys like "N:R".</summary>
    public HashSet<string> excludeBlockParams { get; private set; } = [];
    public List<string> presetParams { get; private set; } = [];

    public void SetExcludeBlocks(HashSet<string> keys) => excludeBlockParams = keys;
    public void SetPresetBlocks(List<string> keys) => presetParams = keys;
    public void SetSelect(bool isOn) => imageSelect.Active = isOn;
}
