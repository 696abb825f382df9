namespace Velmorra.Data;

/// <summary>How far the player came in an earlier month of the pass. A clock that was wrong may return to that month.</summary>
public sealed record UserSeasonPassMonth : ListedUserData
{
    /// <summary>How many months that have ended are kept.</summary>
    public const int Most = 3;

    public int year, month;
    public int step, key;

    /// <summary>1 if the pass was owned.</summary>
    public int is_season_pass;

    /// <summary>The steps whose free reward wasn't claimed, and those whose VIP reward wasn't.</summary>
    public List<int> free = [], vip = [];

    public object GetDictionaryKeyValue() => $"{year}:{month}";
}
