using Module_3Match;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>The root of the level scene. The back key puts back a chosen booster, or else pauses the level.</summary>
sealed class LevelRoot(BoosterEnabler enabler) : SceneClass
{
    public override void OnPressEscapeButton()
    {
        if (enabler.isSelecting && InGameManager.Instance.TutorialAssistant is not { IsActive: true }) enabler.DeSelect();
        else BtnOption.OpenPopup();
    }
}
