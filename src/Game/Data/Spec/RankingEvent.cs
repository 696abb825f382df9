namespace Velmorra.Data;

/// <summary>The events with a ranking.</summary>
public enum RankingEvent { TalentShow = 1, League = 2 }
