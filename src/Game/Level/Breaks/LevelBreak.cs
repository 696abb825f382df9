using Module_3Match;
using Velmorra.Engine;
using Velmorra.Framework;
using static Module_3Match.InGameManager;

namespace Velmorra.Level;

/// <summary>A popup over a running board. Should the level end behind it, it has nothing more to say.</summary>
public abstract class LevelBreak : Popup, IUpdate
{
    protected static bool IsLevelOver => SceneControlManager.IsIn(E_SCENE.Game) && InGameManager.Instance.state is GameState.Stop or GameState.Success;

    public void Update()
    {
        if (IsLevelOver && IsOnTop) OnPopupClose();
    }
}
