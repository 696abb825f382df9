namespace Module_3Match;

/// <summary>The types and difficulties of levels. The game uses those of the level editor.</summary>
public partial class MaptoolManager
{
    public enum MapType { Common, TimeLimit }

    public enum DifficultyType { Normal, Hard, SuperHard }
}
