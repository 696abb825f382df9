/*
 * Keeps a visual's parts and effects in two dictionaries keyed by name; a missing name gives null,
 * so switching such a part on or off does nothing instead of failing.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The parts and the effects of a block's visual, by their names.</summary>
public sealed class ComponentDictionary : Component
{
    public Dictionary<string, SceneObject> objects = [];
    public Dictionary<string, Template> effects = [];

    public SceneObject? this[string key] => objects.GetValueOrDefault(key);
    public Template? GetEffect(string key) => effects.GetValueOrDefault(key);

    public void SetActiveOn(string key) => SetActive(key, true);
    public void SetActiveOff(string key) => SetActive(key, false);

    public void SetActive(string key, bool isActive)
    {
        if (this[key] is { } part) part.Active = isActive;
    }
}
