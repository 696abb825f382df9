using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// The row is read and written by a converter made from its list of fields. These can only be numbers, texts, dates and enums.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateSpecDataJsonConverterAttribute : JsonConverterAttribute
{
    public override JsonConverter? CreateConverter(Type typeToConvert) =>
        (JsonConverter?)Activator.CreateInstance(typeof(SpecRowJsonConverter<>).MakeGenericType(typeToConvert));
}
