using System.Numerics;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>
/// Moves the board in from below, once the loading screen has opened far enough to show it. The player can't move pieces before that.
/// </summary>
public sealed partial class CorvaltonIngameManager
{
    const float CurtainSeconds = 0.4f, Entrance = 0.55f, Below = 1200;

    /// <summary>The course of the board's movement: a little past its place, and softly back.</summary>
    static readonly Curve arrival = new(new(0, 0, 0, 2.6f), new(0.66f, 1.025f, 0), new(1, 1, 0));

    IEnumerator<Wait> Appear()
    {
        var board = BoardManager.Instance;
        board.inputHolders.Add(this);
        var home = board.boardParent.Position;
        // A tall window shows all of the board on its way.
        var all = board.Parent!;
        float reach = all.SeenBeyond;
        all.SeenBeyond = 100 * reach;
        board.boardParent.Position = home - new Vector3(0, Below + Screen.Margin.Y, 0);
        (MissionPanel as GoalPanel)?.PopIn(SceneControlManager.Instance.IsChanging ? CurtainSeconds : 0);
        if (SceneControlManager.Instance.IsChanging) yield return Wait.Seconds(CurtainSeconds);
        Audio.Play("board_arrive");
        yield return Wait.For(board.boardParent.MoveTo(home, Entrance).With(arrival));
        all.SeenBeyond = reach;
        while (board.workingActivates.Count > 0) yield return Wait.NextFrame;
        board.inputHolders.Remove(this);
        SwapAssistant!.isBoardInitialized = true;
    }
}
