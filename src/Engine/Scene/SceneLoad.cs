namespace Velmorra.Engine;

/// <summary>
/// A scene that is to be loaded. It takes over once <see cref="MayActivate"/> is set;
/// <see cref="IsDone"/> tells when it has.
/// </summary>
public sealed class SceneLoad(string name)
{
    public string Name { get; } = name;
    public bool MayActivate { get; set; }
    public bool IsDone { get; internal set; }
}
