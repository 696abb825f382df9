namespace Velmorra.Data;

/// <summary>Analytics of everything gained and spent. Change the record first, then report: the reports contain the new amount.</summary>
public interface IPlayerReports
{
    /// <summary>Gives all reports the same id until the transaction ends, since they belong to one gift or purchase.</summary>
    void StartTransaction() { }
    void EndTransaction() { }

    void CoinEarned(int count, EarnedBy earnedBy, string at, string atDetail) { }
    void CoinConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) { }
    void LifeEarned(int count, EarnedBy earnedBy, string at, string atDetail) { }
    void LifeConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) { }
    void StarEarned(int count) { }
    void StarConsumed(int count) { }
    void ItemEarned(ItemType item, EarnedBy earnedBy, int count, string at, string atDetail) { }

    /// <summary>Reports that the player has reached a milestone, to the service that tells which advertisement brought them.</summary>
    void Milestone(string name) { }

    /// <summary>Saves the counters of the analytics in the preferences, right before the preferences are written to the disk.</summary>
    void Save() { }
}
