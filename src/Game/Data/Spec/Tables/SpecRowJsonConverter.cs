using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// The JSON form of a row: its public fields by name. Keys may come in any order. Unknown keys are skipped, and
/// missing ones keep the default.
/// </summary>
public sealed class SpecRowJsonConverter<TRow> : JsonConverter<TRow> where TRow : class, new()
{
    static readonly SpecField[] fields = SpecField.Of(typeof(TRow));

    public override TRow Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("a row must be an object");

        var row = new TRow();
        int expected = 0;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            int found = Find(ref reader, expected);
            reader.Read();
            if (found < 0)
            {
                reader.Skip();
                continue;
            }
            fields[found].Read(ref reader, row);
            expected = found + 1;
        }
        return row;
    }

    public override void Write(Utf8JsonWriter writer, TRow row, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        foreach (var field in fields) field.Write(writer, row);
        writer.WriteEndObject();
    }

    /// <summary>
    /// The index of the field that the reader has reached; -1 if there is none. Rows mostly store their fields in order, so the
    /// search starts after the last field found.
    /// </summary>
    static int Find(ref Utf8JsonReader reader, int start)
    {
        for (int i = 0; i < fields.Length; i++)
        {
            int candidate = (start + i) % fields.Length;
            if (fields[candidate].IsNamedAt(ref reader)) return candidate;
        }
        return -1;
    }
}
