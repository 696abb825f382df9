namespace Velmorra.Data;

/// <summary>Debug: what the story can do to an episode's room at once.</summary>
public interface IPlayerStory
{
    void BuildEpisode() { }
}
