namespace Velmorra.Analytics;

/// <summary>Keeps out of an event's parameters what the record itself says.</summary>
static class DictParamHelper
{
    static readonly HashSet<string> ignored = new(["device_id", "bundle_id", "app_version", "platform"], StringComparer.OrdinalIgnoreCase);

    public static void Assign(IEnumerable<KeyValuePair<string, object?>>? source, Dictionary<string, string> target)
    {
        target.Clear();
        foreach (var (key, value) in source ?? []) Set(target, key, value);
    }

    /// <summary>A later key that differs in its letters' case only takes the place of the earlier one.</summary>
    public static void Set(Dictionary<string, string> target, string key, object? value)
    {
        if (string.IsNullOrEmpty(key) || ignored.Contains(key)) return;
        target.Remove(key);
        target.Add(key, StringHelper.ObjectToString(value));
    }
}
