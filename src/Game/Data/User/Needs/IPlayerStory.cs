namespace Velmorra.Data;

/// <summary>What tests do to the rooms of the story.</summary>
public interface IPlayerStory
{
    void EpisodeAll() { }
    void EpisodeAllWithoutLast() { }
    void CompleteEpisodeCheat() { }
}
