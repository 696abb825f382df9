using System.Globalization;
using System.Reflection;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A property of a block: its name, and the input that suits its type.</summary>
public sealed class MaptoolProperty : Rect
{
    const float NameWidth = 116;

    readonly Label textPropertyName = new(MaptoolLook.Text) { Width = NameWidth, Height = MaptoolLook.RowHeight };
    readonly InputControl input_int;
    readonly TextField input_float, input_string;
    readonly DropDown input_enum;
    readonly Toggle input_bool = Toggle.CheckBox(MaptoolLook.RowHeight);
    readonly Rect[] inputs;

    public MaptoolProperty(float width) : base(width, MaptoolLook.RowHeight)
    {
        float room = width - NameWidth;
        inputs =
        [
            input_int = new(room),
            input_float = new(room, MaptoolLook.RowHeight),
            input_string = new(room, MaptoolLook.RowHeight),
            input_enum = new(room, MaptoolLook.RowHeight),
            input_bool,
        ];
        Components.Add(new HorizontalLayout());
        Children.Add(textPropertyName);
        Children.Add(inputs);
    }

    public FieldInfo? Field { get; private set; }

    /// <summary>
    /// Shows the value of a field, and stores what the user enters. The callbacks are set only after the value is shown:
    /// showing it would call them.
    /// </summary>
    public void InitProperty(object data, FieldInfo fieldInfo, Action onValueChange)
    {
        Field = fieldInfo;
        textPropertyName.Text = fieldInfo.Name;
        input_int.onValueChanged = input_int.onEndEdit = null;
        input_float.Changed = input_string.Changed = null;
        input_enum.Changed = null;
        input_bool.Changed = null;
        foreach (var input in inputs) input.Active = false;

        switch (fieldInfo.GetValue(data))
        {
            case int number:
                // The level of a block is its hit points, and it needs at least one.
                input_int.minValue = fieldInfo.Name == nameof(Block.level) ? 1 : 0;
                input_int.SetText(number);
                input_int.onValueChanged = _ => Write(input_int.GetValue());
                // Shows the number that will be saved, which is another one if this kind of block doesn't allow the typed number.
                input_int.onEndEdit = _ =>
                {
                    if (data is Block kind && fieldInfo.GetValue(new BlockKey(kind).GetNewBlock()) is int stored) input_int.SetText(stored);
                };
                input_int.Active = true;
                break;
            case bool isOn:
                input_bool.IsSelected = isOn;
                input_bool.Changed = value => Write(value);
                input_bool.Active = true;
                break;
            case float number:
                input_float.Text = number.ToString(CultureInfo.InvariantCulture);
                input_float.Changed = text =>
                {
                    if (float.TryParse(text, CultureInfo.InvariantCulture, out float value)) Write(value);
                };
                input_float.Active = true;
                break;
            case Enum value:
                string[] names = Enum.GetNames(fieldInfo.FieldType);
                input_enum.SetOptions(names, Array.IndexOf(names, value.ToString()));
                input_enum.Changed = index => Write(Enum.GetValues(fieldInfo.FieldType).GetValue(index)!);
                input_enum.Active = true;
                break;
            case var text when fieldInfo.FieldType == typeof(string):
                input_string.Text = (string?)text ?? "";
                input_string.Changed = Write;
                input_string.Active = true;
                break;
        }

        void Write(object value)
        {
            fieldInfo.SetValue(data, value);
            onValueChange();
        }
    }
}
