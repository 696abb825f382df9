using System.Reflection;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The properties of the kind that was picked: its public fields, its own first. What is changed here is changed at once.</summary>
public sealed class MaptoolPropertyPanel : Rect
{
    const int Columns = 2;
    const float Gap = 12;

    /// <summary>Used again for the next kind.</summary>
    readonly List<MaptoolProperty> properties = [];
    readonly float rowWidth;

    /// <param name="rows">For how many lines of two there is room.</param>
    public MaptoolPropertyPanel(float width, int rows) : base(width, rows * (MaptoolLook.RowHeight + Gap) - Gap)
    {
        rowWidth = (width - Gap) / Columns;
        Components.Add(new GridLayout(rowWidth, MaptoolLook.RowHeight) { Spacing = Gap, Columns = Columns });
    }

    public object? Data { get; private set; }

    public void InitData(object data, Action onValueChanged)
    {
        Data = data;
        foreach (var property in properties) property.Active = false;
        int shown = 0;
        foreach (var field in FieldsOf(data.GetType()))
        {
            if (field.Name == nameof(Block.level) && data is Block { IsLevelHideFromMapTool: true }) continue;
            var property = GetProperty(shown++);
            property.InitProperty(data, field, onValueChanged);
            property.Active = true;
        }
    }

    public MaptoolProperty GetProperty(int index)
    {
        while (index >= properties.Count)
        {
            var property = new MaptoolProperty(rowWidth);
            properties.Add(property);
            Children.Add(property);
        }
        return properties[index];
    }

    static IEnumerable<FieldInfo> FieldsOf(Type? kind)
    {
        for (; kind != null; kind = kind.BaseType)
            foreach (var field in kind.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)) yield return field;
    }
}
