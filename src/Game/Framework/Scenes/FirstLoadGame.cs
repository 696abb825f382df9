using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>
/// Marks the root of all objects that live as long as the game. Each return to the first scene brings another such root, which destroys
/// itself.
/// </summary>
public sealed class FirstLoadGame : Component
{
    public const string Tag = "FirstLoadObject";

    protected override void OnWake()
    {
        if (Scenes.CountTag(Tag) > 1) Object.Destroy();
    }
}
