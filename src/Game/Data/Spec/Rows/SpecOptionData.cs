namespace Velmorra.Data;

/// <summary>A tuning value and its name. The value is a text, which the code that uses it converts.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecOptionData
{
    public int id;
    public string? option_id;
    public string? option_value;
}
