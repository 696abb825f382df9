using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>
/// Marks the root of all that lives as long as the game. Coming back to the first scene brings another, which goes at once.
/// </summary>
public sealed class FirstLoadGame : Component
{
    public const string Tag = "FirstLoadObject";

    protected override void OnWake()
    {
        if (Scenes.CountTag(Tag) > 1) Object.Destroy();
    }
}
