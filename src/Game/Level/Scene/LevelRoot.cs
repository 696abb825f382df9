using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>The root of the level scene. The back key calls for a break.</summary>
sealed class LevelRoot : SceneClass
{
    public override void OnPressEscapeButton() => BtnOption.OpenPopup();
}
