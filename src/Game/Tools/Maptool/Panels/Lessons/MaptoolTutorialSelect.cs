using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Module_3Match.TutorialInfo;

namespace Module_3Match;

/// <summary>A row for one step of the lesson. The panel changes the row's own <see cref="TutorialInfo"/>, not a copy.</summary>
public sealed class MaptoolTutorialSelect : Rect
{
    readonly Toggle toggle;
    readonly Label text;

    public MaptoolTutorialSelect(TutorialInfo info, ToggleGroup group, Action<MaptoolTutorialSelect> onSelect, Action<MaptoolTutorialSelect> onRemove)
        : base(676, 54)
    {
        TutorialInfo = info;
        Components.Add(new HorizontalLayout { Spacing = 8 });
        Children.Add(toggle = new(Look.Gold, 620, 54)
        {
            OffSkin = Look.Groove,
            Group = group,
            Changed = isOn => { if (isOn) onSelect(this); },
            Children = { (text = new(MaptoolLook.Text) { Anchors = Anchors.Fill, Margins = new(18, 6, 12, 0) }) },
        });
        Children.Add(MaptoolLook.DeleteButton(() => onRemove(this)));
        UpdateText();
    }

    public TutorialInfo TutorialInfo { get; }

    /// <summary>Writes the row's text anew, like "[Up] : 3 : Swap": the move, how many cells are lit, and the message's name.</summary>
    public void UpdateText() =>
        text.Text = string.Create(CultureInfo.InvariantCulture, $"{MoveName(TutorialInfo.type)}{TutorialInfo.touchableSlots.Count} : {TutorialInfo.text}");

    public void ToggleOn(bool isOn) => toggle.IsSelected = isOn;

    /// <summary>Takes the row out of its toggle group before it is removed. Otherwise the group would go on switching it off.</summary>
    public void Leave() => toggle.Group = null;

    static string MoveName(MoveType type) => type switch
    {
        MoveType.U => "[Up] : ",
        MoveType.D => "[Down] : ",
        MoveType.L => "[Left] : ",
        MoveType.R => "[Right] : ",
        MoveType.N => "[Touch] : ",
        MoveType.X => "[Anywhere] : ",
        _ => "",
    };
}
