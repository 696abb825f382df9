namespace Velmorra.Data;

/// <summary>A scene that the player has reached. It stands in <see cref="Dues"/> until it was heard out or skipped.</summary>
public sealed class DueScene
{
    public int episode;

    /// <summary>What was built before it; as in the table, -1 for the episode's intro and 100 for its ending.</summary>
    public int prop;

    /// <summary>The ending follows.</summary>
    public bool endsEpisode;

    public SpecDialogData? GetFirstLine() => SpecDataManager.Instance.GetDialogNextSpec(episode, prop);
}
