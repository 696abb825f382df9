namespace Velmorra.Data;

/// <summary>How far the player came in a month of the pass that the calendar has left. A clock that was wrong comes back to it.</summary>
public sealed record UserSeasonPassMonth : ListedUserData
{
    /// <summary>How many months that have ended are kept.</summary>
    public const int Most = 3;

    public int year, month;
    public int step, key;

    /// <summary>1 if the pass was owned.</summary>
    public int is_season_pass;

    /// <summary>The steps whose gift wasn't claimed, in either column.</summary>
    public List<int> free = [], vip = [];

    public object GetDictionaryKeyValue() => $"{year}:{month}";
}
