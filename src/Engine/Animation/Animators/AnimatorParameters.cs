namespace Velmorra.Engine.Animation;

/// <summary>Named numbers that code sets on an animator, and that its clips and transitions read. One that was never set is 0.</summary>
sealed class AnimatorParameters
{
    static readonly Dictionary<string, float> none = [];

    Dictionary<string, float> values = none, defaults = none;

    /// <summary>Whether the transitions have to be tested again, because a number was set or a layer has entered a state.</summary>
    public bool HasChanged { get; set; }

    public float this[string name]
    {
        get => values.GetValueOrDefault(name);
        set
        {
            if (values == none) values = new(StringComparer.Ordinal);
            values[name] = value;
            HasChanged = true;
        }
    }

    /// <summary>Makes the numbers set until now the defaults, to which <see cref="Reset"/> returns.</summary>
    public void KeepAsDefaults()
    {
        if (values.Count > 0) defaults = new(values, StringComparer.Ordinal);
    }

    public void Reset()
    {
        if (values.Count == 0) return;
        values.Clear();
        foreach (var (name, value) in defaults) values[name] = value;
    }
}
