namespace Velmorra.Framework;

/// <summary>How players of one store rate the game. The callback follows in any case.</summary>
public interface IReview
{
    void GoToReview_API(Action? callback);
    void GoToReview_URL(Action? callback);
}
