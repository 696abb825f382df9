using Module_3Match;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>The root of the level scene. The back key lets go of a chosen booster, as its cross does, and else calls for a break.</summary>
sealed class LevelRoot(BoosterEnabler enabler) : SceneClass
{
    public override void OnPressEscapeButton()
    {
        if (enabler.isSelecting && InGameManager.Instance.TutorialAssistant is not { IsActive: true }) enabler.DeSelect();
        else BtnOption.OpenPopup();
    }
}
