/*
 * Moves single field values between row objects and JSON by reflection. SpecRowJsonConverter gets
 * the fields from Of, matches each key with IsNamedAt, steps to the value and calls Read; Write
 * emits key and value together. Reading accepts more than writing produces, such as numbers in
 * quotes.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Velmorra.Data;

/// <summary>One field of a row class and its JSON form.</summary>
sealed class SpecField(FieldInfo field)
{
    readonly JsonEncodedText name = JsonEncodedText.Encode(field.Name);

    /// <summary>
    /// GetFields promises no order, so sorting by metadata token keeps it stable; the converter's
    /// search expects the next key to match the next field.
    /// </summary>
    public static SpecField[] Of(Type row) =>
        [.. row.GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(field => field.MetadataToken).Select(field => new SpecField(field))];

    public bool IsNamedAt(ref Utf8JsonReader reader) => reader.ValueTextEquals(name.EncodedUtf8Bytes);

    /// <summary>
    /// The reader must already stand on the value, not on the key. A bad number or date throws,
    /// which fails the whole table, while a string field turns any other kind of value into null.
    /// </summary>
    public void Read(ref Utf8JsonReader reader, object row)
    {
        if (field.FieldType == typeof(int))
            field.SetValue(row, ReadInt(ref reader) ?? throw Unreadable("int"));
        else if (field.FieldType == typeof(string))
            field.SetValue(row, reader.TokenType == JsonTokenType.String ? reader.GetString() : Skip(ref reader));
        else if (field.FieldType == typeof(float))
            field.SetValue(row, ReadFloat(ref reader) ?? throw Unreadable("float"));
        else if (field.FieldType == typeof(DateTime))
            field.SetValue(row, reader.TokenType == JsonTokenType.String && reader.TryGetDateTime(out var time) ? time : throw Unreadable("date"));
        else if (field.FieldType.IsEnum)
            ReadEnum(ref reader, row);
        else
            throw new NotSupportedException($"{field.DeclaringType}.{field.Name} has no JSON form");
    }

    public void Write(Utf8JsonWriter writer, object row)
    {
        writer.WritePropertyName(name);
        switch (field.GetValue(row))
        {
            case null: writer.WriteNullValue(); break;
            case int number: writer.WriteNumberValue(number); break;
            case float number: writer.WriteNumberValue(number); break;
            case string text: writer.WriteStringValue(text); break;
            case DateTime time: writer.WriteStringValue(time); break;
            // A boxed enum matches no case above, so it lands here and is stored as its number,
            // which ReadEnum accepts.
            case var member: writer.WriteNumberValue(Convert.ToInt32(member, CultureInfo.InvariantCulture)); break;
        }
    }

    /// <summary>
    /// Both 12 and "12" give 12; 1.5, 3000000000 or null give null, which Read turns into an
    /// exception.
    /// </summary>
    static int? ReadInt(ref Utf8JsonReader reader) => reader.TokenType switch
    {
        JsonTokenType.Number when reader.TryGetInt32(out int number) => number,
        JsonTokenType.String when int.TryParse(reader.GetString(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
        _ => null,
    };

    static float? ReadFloat(ref Utf8JsonReader reader) => reader.TokenType switch
    {
        JsonTokenType.Number when reader.TryGetDouble(out double number) => (float)number,
        JsonTokenType.String when double.TryParse(reader.GetString(), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) => (float)number,
        _ => null,
    };

    /// <summary>A member's name or its number; a name that is no member reads as 0.</summary>
    void ReadEnum(ref Utf8JsonReader reader, object row)
    {
        // Names are case-sensitive, and "3" in quotes counts as number 3. A JSON null or a number
        // outside the int range leaves the field's default.
        if (reader.TokenType == JsonTokenType.String)
            field.SetValue(row, Enum.TryParse(field.FieldType, reader.GetString(), out object? member) ? member : Enum.ToObject(field.FieldType, 0));
        else if (reader.TokenType == JsonTokenType.Number && reader.TryGetInt32(out int number))
            field.SetValue(row, Enum.ToObject(field.FieldType, number));
    }

    /// <summary>
    /// Moves past a whole object or array, so that the converter's next read finds a key of the
    /// row.
    /// </summary>
    static string? Skip(ref Utf8JsonReader reader)
    {
        reader.Skip();
        return null;
    }

    JsonException Unreadable(string type) => new($"{field.Name} is not {type} value");
}
