using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>A button that stays on or off. Its skin or icon shows which it is, or a mark that appears only while it is on.</summary>
public class Toggle : Button
{
    readonly Skin? onSkin;
    bool isSelected;
    ToggleGroup? group;

    public Toggle(Skin? skin, float width, float height, string text = "") : base(skin, width, height, text) => onSkin = skin;

    /// <summary>Called after each real change, by the player or by code.</summary>
    public Action<bool>? Changed { get; set; }

    public Skin? OffSkin { get; init; }

    /// <summary>Shown only while the toggle is on.</summary>
    public Rect? Mark { get; init; }
    public string? OnIcon { get; init; }
    public string? OffIcon { get; init; }

    /// <summary>At most one toggle of a group is on.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Toggles.Remove(this);
            group = value;
            group?.Toggles.Add(this);
            if (isSelected) group?.Selected(this);
        }
    }

    public bool IsSelected
    {
        get => isSelected;
        set
        {
            if (isSelected == value) return;
            isSelected = value;
            ShowSelection();
            if (value) group?.Selected(this);
            Changed.Raise(this, value);
        }
    }

    /// <summary>A box to tick.</summary>
    public static Toggle CheckBox(float side = 60)
    {
        var mark = new Image("Icon_Check", side * 0.75f, side * 0.75f) { Y = 3 };
        return new(Look.Green, side, side) { OffSkin = Look.Groove, Mark = mark, Children = { mark } };
    }

    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        if (IsRunning) ShowSelection();
    }

    protected override void OnClick()
    {
        if (isSelected && group != null) return;
        IsSelected = !isSelected;
    }

    protected virtual void ShowSelection()
    {
        if (Mark != null) Mark.Active = isSelected;
        if (OffSkin != null) Skin = isSelected ? onSkin : OffSkin;
        if ((isSelected ? OnIcon : OffIcon) is { } icon) Icon = icon;
    }
}

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup
{
    internal List<Toggle> Toggles { get; } = [];

    public Toggle? Current => Toggles.Find(toggle => toggle.IsSelected);

    internal void Selected(Toggle chosen)
    {
        foreach (var toggle in Toggles.ToArray())
            if (toggle != chosen) toggle.IsSelected = false;
    }
}
