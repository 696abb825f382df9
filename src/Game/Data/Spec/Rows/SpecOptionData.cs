namespace Velmorra.Data;

/// <summary>A tuning value under its name; its reader gives the text a type.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecOptionData
{
    public int id;
    public string? option_id;
    public string? option_value;
}
