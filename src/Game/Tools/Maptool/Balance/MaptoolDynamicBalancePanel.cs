using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// The panel for how a level helps players who fall behind. So far the game only uses whether the rate is above 0. The other settings
/// are stored with the level.
/// </summary>
public sealed class MaptoolDynamicBalancePanel : Rect
{
    readonly MaptoolDynamicBalancePanelItem[] items =
        [.. new[] { "AAAAA", "AABAA", "AAAA", "AABA", "ABAA", "AAA" }.Select(pattern => new MaptoolDynamicBalancePanelItem(pattern))];
    readonly InputControl activeRateInputField = new(130, hasSteps: false);
    readonly Toggle isDefault = Toggle.CheckBox(MaptoolLook.RowHeight);
    readonly Rect cover;

    public MaptoolDynamicBalancePanel() : base(680, 420)
    {
        var weights = new Rect(680, 0) { Components = { new GridLayout(330, MaptoolLook.RowHeight) { Spacing = 12, FitsHeight = true } } };
        foreach (var item in items) weights.Children.Add(item);
        var numbers = new Rect
        {
            Anchors = Anchors.Fill,
            Components = { new VerticalLayout { Spacing = 16, Across = 0 } },
            Children = { MaptoolLook.Row("Rate", 120, activeRateInputField), weights },
        };
        var own = new Rect(680, 300) { Children = { numbers, (cover = new Image(Color.Hex(0xfdf0da, 0.75f)) { Anchors = Anchors.Fill, CatchesTouches = true }) } };
        Components.Add(new VerticalLayout { Spacing = 16, Across = 0 });
        Children.Add(MaptoolLook.Row("The game's own settings", 300, isDefault));
        Children.Add(own);
        isDefault.Changed += OnToggleChanged;
    }

    public void Initialize(DynamicBalanceInfo info)
    {
        isDefault.IsSelected = !info.isOverride;
        OnToggleChanged(isDefault.IsSelected);
        activeRateInputField.SetText(info.rate);
        for (int i = 0; i < items.Length; i++) items[i].Value = info.obsRate[i];
    }

    public void OnToggleChanged(bool isOn) => cover.Active = isOn;

    /// <summary>
    /// The settings as a level stores them: "20,15,0,45,0,0,40,X". The first number is the rate (0 for no help), the next six
    /// are the weights of the patterns. X stands for the game's own settings, O for the level's.
    /// </summary>
    public string GetBalanceData() =>
        string.Create(CultureInfo.InvariantCulture,
            $"{activeRateInputField.GetValue()},{string.Join(',', items.Select(item => item.Value.ToString(CultureInfo.InvariantCulture)))},{(isDefault.IsSelected ? "X" : "O")}");
}
