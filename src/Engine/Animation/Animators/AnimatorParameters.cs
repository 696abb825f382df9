namespace Velmorra.Engine.Animation;

/// <summary>The numbers of one animator. One that was never set reads 0.</summary>
sealed class AnimatorParameters
{
    static readonly Dictionary<string, float> none = [];

    Dictionary<string, float> values = none, defaults = none;

    /// <summary>A value has been set since conditions were last tested.</summary>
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

    /// <summary>What was set while building is what each new life begins with.</summary>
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
