namespace Module_3Match;

/// <summary>What the level editor and the game call a level.</summary>
public partial class MaptoolManager
{
    public enum MapType { Common, TimeLimit }

    public enum DifficultyType { Normal, Hard, SuperHard }
}
