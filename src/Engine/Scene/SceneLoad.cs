namespace Velmorra.Engine;

/// <summary>A scene on its way: poll <see cref="IsDone"/>, let it in with <see cref="MayActivate"/>.</summary>
public sealed class SceneLoad(string name)
{
    public string Name { get; } = name;
    public bool MayActivate { get; set; }
    public bool IsDone { get; internal set; }
}
