using Velmorra.Engine.Storage;

namespace Velmorra.Framework;

/// <summary>Sends the player off to rate the game.</summary>
public static class AppReviewManager
{
    const string Asked = "RatePopup_IsShown";

    static readonly IReview review = new Review_Android();

    /// <summary>Whoever was asked before is left in peace.</summary>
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
