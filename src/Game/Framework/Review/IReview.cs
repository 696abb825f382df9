namespace Velmorra.Framework;

/// <summary>How the players of a store rate the game. The callback follows in any case.</summary>
public interface IReview
{
    void GoToReview_API(Action? callback);
    void GoToReview_URL(Action? callback);
}
