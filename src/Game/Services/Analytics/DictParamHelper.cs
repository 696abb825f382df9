namespace Velmorra.Analytics;

/// <summary>Writes the parameters of an event, without those that every record contains anyway.</summary>
static class DictParamHelper
{
    static readonly HashSet<string> ignored = new(["device_id", "bundle_id", "app_version", "platform"], StringComparer.OrdinalIgnoreCase);

    public static void Assign(IEnumerable<KeyValuePair<string, object?>>? source, Dictionary<string, string> target)
    {
        target.Clear();
        foreach (var (key, value) in source ?? []) Set(target, key, value);
    }

    /// <summary>Sets a parameter, or replaces it. Upper and lower case don't matter in its name.</summary>
    public static void Set(Dictionary<string, string> target, string key, object? value)
    {
        if (string.IsNullOrEmpty(key) || ignored.Contains(key)) return;
        target.Remove(key);
        target.Add(key, StringHelper.ObjectToString(value));
    }
}
