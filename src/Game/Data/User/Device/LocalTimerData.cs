namespace Velmorra.Data;

/// <summary>A named span of time, in Unix seconds. Two timers of one name are the same timer.</summary>
public sealed record LocalTimerData : ListedUserData
{
    public string key = "";
    public int startTimestamp;
    public int endTimestamp;

    public LocalTimerData() { }

    public LocalTimerData(string key, int startTimestamp, int endTimestamp)
    {
        this.key = key;
        this.startTimestamp = startTimestamp;
        this.endTimestamp = endTimestamp;
    }

    public object GetDictionaryKeyValue() => key;

    public bool Equals(LocalTimerData? other) => other is not null && key == other.key;

    public override int GetHashCode() => key.GetHashCode();
}
