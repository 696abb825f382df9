using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>
/// Chooses the difficulty whose colours a level's popups have. The first three difficulties have the same numbers as in the stored levels.
/// </summary>
public static class ImageByDifficulty
{
    public enum Difficulty { Normal, Hard, SuperHard, League }

    /// <summary>
    /// The difficulty of the running level, or else of the next one. A plain level of the league
    /// counts as <see cref="Difficulty.League"/>.
    /// </summary>
    public static Difficulty Current
    {
        get
        {
            var level = SceneControlManager.IsIn(E_SCENE.Game) ? CorvaltonIngameManager.gameStartMapData : SpecDataManager.Instance.GetMapData();
            var difficulty = (Difficulty)Math.Clamp(level?.difficulty ?? 0, 0, 2);
            return difficulty == Difficulty.Normal && CorvaltonIngameManager.NextRound != null ? Difficulty.League : difficulty;
        }
    }
}
