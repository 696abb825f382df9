using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>How much the player holds of an item.</summary>
public sealed record UserItemData_Real : ListedUserData
{
    /// <summary>An ItemType value.</summary>
    public int item_id;

    /// <summary>A count; for the unlimited kinds the Unix second at which they run out.</summary>
    public long item_value;

    /// <summary>
    /// For an item that is unlimited for a time, in Unix seconds: when that time began, and when its start was first found to lie
    /// in the future (0 while it doesn't).
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long since, seen;

    public UserItemData_Real() { }

    public UserItemData_Real(int item_id, long item_value)
    {
        this.item_id = item_id;
        this.item_value = item_value;
    }

    public object GetDictionaryKeyValue() => item_id;
}
