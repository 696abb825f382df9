namespace Module_3Match;

/// <summary>The shapes in the order in which they are looked for: the first one found is the match.</summary>
public static class MatchPriortyData
{
    public static readonly List<Match> List = [new Match_5x1(), new Match_3x3(), new Match_4x1(), new Match_2x2(), new Match_NormalCrush()];

    public static int GetMatchPriority(Match match)
    {
        int index = List.FindIndex(other => other.MatchID == match.MatchID);
        return index < 0 ? List.Count : index;
    }
}
