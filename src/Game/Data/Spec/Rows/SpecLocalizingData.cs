/*
 * Holds a text's translations side by side; SpecDataManager picks one by the system language.
 */
namespace Velmorra.Data;

/// <summary>One text in every language.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecLocalizingData
{
    public int id;
    public string? key;
    public string? en;
    public string? kr;
    public string? ja;
    public string? de;
}
