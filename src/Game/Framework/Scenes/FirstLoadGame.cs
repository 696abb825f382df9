using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>
/// Marks an object that the first scene brings, and that then lives as long as the game. Each return to the first scene brings another one,
/// which destroys itself.
/// </summary>
public sealed class FirstLoadGame : Component
{
    public const string Tag = "FirstLoadObject";

    protected override void OnWake()
    {
        if (Scenes.CountTag(Tag) > 1) Object.Destroy();
    }
}
