using Velmorra.Engine.Storage;

namespace Velmorra.Framework;

/// <summary>Asks the player to rate the game in its store.</summary>
public static class AppReviewManager
{
    const string Asked = "RatePopup_IsShown";

    static readonly IReview review = new Review_Android();

    /// <summary>Asks the player to rate the game, but only once ever. False if that was done before.</summary>
    public static bool AskOnce(Action? callback = null)
    {
        if (Preferences.GetBool(Asked)) return false;
        Preferences.SetBool(Asked, true);
        GoToReview_API(callback);
        return true;
    }

    public static void GoToReview_API(Action? callback = null) => review.GoToReview_API(callback);
    public static void GoToReview_URL(Action? callback = null) => review.GoToReview_URL(callback);
}
