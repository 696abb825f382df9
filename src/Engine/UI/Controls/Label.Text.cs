namespace Velmorra.Engine.UI;

/// <summary>Where a label's text comes from.</summary>
public partial class Label
{
    string text, shown;
    string? term;
    Dictionary<string, string>? parameters;

    /// <summary>The text that is shown. Setting it replaces the localised text of <see cref="Term"/>.</summary>
    public string Text
    {
        get => shown;
        set
        {
            if (term == null && text == value) return;
            term = null;
            text = value;
            Translate();
        }
    }

    /// <summary>The name of a localised text.</summary>
    public string? Term
    {
        get => term;
        set
        {
            if (term == value) return;
            term = value;
            Translate();
        }
    }

    /// <summary>Fills in "{name}" wherever it stands in the text.</summary>
    public Label With(string name, string value)
    {
        parameters ??= [];
        if (parameters.TryGetValue(name, out string? old) && old == value) return this;
        parameters[name] = value;
        Translate();
        return this;
    }

    void Translate()
    {
        string before = shown;
        shown = term == null ? text : Texts.Get(term);
        if (parameters != null)
            foreach (var (name, value) in parameters) shown = shown.Replace($"{{{name}}}", value, StringComparison.Ordinal);
        if (shown != before) Changed();
    }
}
