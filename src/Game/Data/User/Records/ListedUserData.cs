namespace Velmorra.Data;

/// <summary>An entry of one of the record's lists. Uploads match old and new entries by their keys.</summary>
public interface ListedUserData
{
    /// <summary>A number or a text, unique within the list.</summary>
    object GetDictionaryKeyValue();
}
