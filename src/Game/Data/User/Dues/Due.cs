using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>One entry of <see cref="Dues"/>.</summary>
public sealed class Due
{
    /// <summary>
    /// The kinds of things that the player earns by playing. They belong to the record in which they were earned. Other things,
    /// such as purchases, are kept even when another record replaces it.
    /// </summary>
    static readonly HashSet<string> earned = [nameof(GameEndInfo), nameof(DueBox), nameof(DueFeast), nameof(DueScene)];

    public string kind = "";

    /// <summary>The <see cref="IFromOutside.Key"/> of a purchase, prize or gift; null for anything else.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? key;

    JsonNode? stored;

    public Due() { }

    public Due(object thing) => (kind, key, Thing) = (thing.GetType().Name, (thing as IFromOutside)?.Key, thing);

    /// <summary>What is due, in the form in which it is stored.</summary>
    public JsonNode? content
    {
        get => Thing == null ? stored?.DeepClone() : Json.ToTree(Thing);
        set => stored = value;
    }

    /// <summary>What is due, as an object; null until <see cref="Open{T}"/> has read it from its stored form.</summary>
    [JsonIgnore] public object? Thing { get; private set; }

    [JsonIgnore] public bool IsEarned => earned.Contains(kind);

    /// <summary>
    /// Returns what is due if it is of this type, else null. A thing that can't be read stays in the record,
    /// since a later version may know it.
    /// </summary>
    public T? Open<T>() where T : class
    {
        if (Thing != null || kind != typeof(T).Name) return Thing as T;
        WrongNames.Mend(stored, typeof(T));
        try
        {
            Thing = stored?.Deserialize<T>(Json.Options);
        }
        catch (JsonException error)
        {
            Log.Once($"A {kind} that is due can't be read: {error.Message}");
        }
        return Thing as T;
    }

    public bool IsSameAs(Due other) => kind == other.kind && (key != null ? key == other.key : JsonNode.DeepEquals(content, other.content));
}
