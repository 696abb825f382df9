using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// The JSON form of a row: its public fields by name. Keys may come in any order, unknown ones are passed over and
/// missing ones leave the default.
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
    /// The index of the field whose name the reader is at; -1 if there is none. Rows are mostly written in the order of their
    /// fields, so the search starts behind the last hit.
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
