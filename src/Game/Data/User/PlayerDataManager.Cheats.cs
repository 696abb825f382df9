namespace Velmorra.Data;

public static partial class PlayerDataManager
{
    /// <summary>For debugging: builds the current room up to its last job.</summary>
    public static void CheatProbAll() => PlayerNeeds.Story.BuildEpisode();
}
