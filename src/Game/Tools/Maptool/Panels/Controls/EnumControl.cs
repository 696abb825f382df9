using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A choice among the names of an enumeration whose values count up from 0.</summary>
public abstract class EnumControl<T> : Rect where T : struct, Enum
{
    protected EnumControl(float width) : base(width, MaptoolLook.RowHeight) =>
        Children.Add(input = new(width, MaptoolLook.RowHeight, Enum.GetNames<T>()));

    protected DropDown input { get; }

    /// <summary>Called after each real change, by the user or by code.</summary>
    public Action<int>? onValueChanged { get => input.Changed; set => input.Changed = value; }

    public int GetValue() => input.Selected;
    public void SetValue(int value) => input.Selected = value;
}

public sealed class MapTypeControl(float width) : EnumControl<MaptoolManager.MapType>(width);

public sealed class DifficultyTypeControl(float width) : EnumControl<MaptoolManager.DifficultyType>(width);
