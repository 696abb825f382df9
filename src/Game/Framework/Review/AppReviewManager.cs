namespace Velmorra.Framework;

/// <summary>Sends the player off to rate the game.</summary>
public static class AppReviewManager
{
    static readonly IReview review = new Review_Android();

    public static void GoToReview_API(Action? callback = null) => review.GoToReview_API(callback);
    public static void GoToReview_URL(Action? callback = null) => review.GoToReview_URL(callback);
}
