namespace Velmorra.Data;

/// <summary>Shortcuts through the rooms of the story, for testers.</summary>
public interface IPlayerStory
{
    void EpisodeAll() { }
    void EpisodeAllWithoutLast() { }
    void CompleteEpisodeCheat() { }
}
