namespace Velmorra.Data;

/// <summary>A tuning value and its name. All values are stored as texts.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecOptionData
{
    public int id;
    public string? option_id;
    public string? option_value;
}
