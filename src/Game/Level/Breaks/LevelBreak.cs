using Module_3Match;
using Velmorra.Engine;
using Velmorra.Framework;
using static Module_3Match.InGameManager;

namespace Velmorra.Level;

/// <summary>Base of the popups that pause a running level. If the level ends behind it, the popup closes by itself.</summary>
public abstract class LevelBreak : Popup, IUpdate
{
    protected static bool IsLevelOver => SceneControlManager.IsIn(E_SCENE.Game) && InGameManager.Instance.state is GameState.Stop or GameState.Success;

    public void Update()
    {
        if (IsLevelOver && IsOnTop) OnPopupClose();
    }
}
