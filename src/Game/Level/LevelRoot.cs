using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>The root of the level scene. The back key opens the options, and closes them again.</summary>
sealed class LevelRoot(LevelDriver driver) : SceneClass
{
    public override void OnPressEscapeButton() => driver.OpenOptions();
}
