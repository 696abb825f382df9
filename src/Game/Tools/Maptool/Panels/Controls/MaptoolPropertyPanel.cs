using System.Reflection;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// Shows the public fields of the picked block that a level can store, those of its own class first. What is changed here applies at
/// once.
/// </summary>
public sealed class MaptoolPropertyPanel : Rect
{
    const int Columns = 2;
    const float Gap = 12;

    /// <summary>The rows for the properties, which are used again for the next block.</summary>
    readonly List<MaptoolProperty> properties = [];
    readonly float rowWidth;

    /// <param name="rows">How many rows there is room for. Each holds two properties.</param>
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
            if (data is Block kind && !IsOffered(kind, field)) continue;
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

    /// <summary>Whether a property can be changed here: only if a saved level keeps it. Others would be lost.</summary>
    static bool IsOffered(Block kind, FieldInfo field)
    {
        if (field.Name == nameof(Block.level) && kind.IsLevelHideFromMapTool) return false;
        return Others(field.GetValue(kind)).Any(value =>
        {
            var changed = kind.Clone();
            field.SetValue(changed, value);
            return Equals(field.GetValue(new BlockKey(changed).GetNewBlock()), value);
        });
    }

    static IEnumerable<object> Others(object? value) => value switch
    {
        int number => [number + 1, number - 1],
        bool isOn => [!isOn],
        Enum => Enum.GetValues(value.GetType()).Cast<object>().Where(other => !other.Equals(value)),
        _ => [],
    };

    static IEnumerable<FieldInfo> FieldsOf(Type? kind)
    {
        for (; kind != null; kind = kind.BaseType)
            foreach (var field in kind.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)) yield return field;
    }
}
