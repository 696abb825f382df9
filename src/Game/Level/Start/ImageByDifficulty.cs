using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>By what a level's popups take their colours. The first three are those of the level records.</summary>
public static class ImageByDifficulty
{
    public enum Difficulty { Normal, Hard, SuperHard, League }

    /// <summary>Of the level that is played, or else of the next one. A league colours what would be plain.</summary>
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
