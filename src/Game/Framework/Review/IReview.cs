namespace Velmorra.Framework;

/// <summary>
/// The ways to rate the game in one store: in the game, or on the store's page. The callback is always called, rated or not.
/// </summary>
public interface IReview
{
    void GoToReview_API(Action? callback);
    void GoToReview_URL(Action? callback);
}
