namespace Velmorra.Data;

/// <summary>A scene that the player has reached. It stays in <see cref="Dues"/> until the player has watched or skipped it.</summary>
public sealed class DueScene
{
    public int episode;

    /// <summary>
    /// The prop whose building led to the scene. As in the table of dialogs, -1 stands for the episode's intro and 100 for its ending.
    /// </summary>
    public int prop;

    /// <summary>Whether the episode's ending follows the scene.</summary>
    public bool endsEpisode;

    public SpecDialogData? GetFirstLine() => SpecDataManager.Instance.GetDialogNextSpec(episode, prop);
}
