using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>How players of one store rate the game. The callback follows in any case.</summary>
public interface IReview
{
    void GoToReview_API(Action? callback);
    void GoToReview_URL(Action? callback);
}

public sealed class Review_Android : IReview
{
    public static IReviewService reviewManager = new NoReviewService();

    public void GoToReview_API(Action? callback) => Ask(callback).Forget();

    public void GoToReview_URL(Action? callback)
    {
        StorePages.OpenAndroid();
        callback?.Invoke();
    }

    async Task Ask(Action? callback)
    {
        var (flow, error) = await reviewManager.Request();
        error ??= await reviewManager.Launch(flow);
        if (error != null) StorePages.OpenAndroid();
        callback?.Invoke();
    }
}

public sealed class Review_IOS : IReview
{
    public void GoToReview_API(Action? callback) => GoToReview_URL(callback);

    public void GoToReview_URL(Action? callback)
    {
        StorePages.OpenIos();
        callback?.Invoke();
    }
}

public sealed class Review_Amazon : IReview
{
    public void GoToReview_API(Action? callback) => GoToReview_URL(callback);

    public void GoToReview_URL(Action? callback)
    {
        StorePages.OpenAmazon();
        callback?.Invoke();
    }
}

/// <summary>Sends the player off to rate the game.</summary>
public static class AppReviewManager
{
    static readonly IReview review = new Review_Android();

    public static void GoToReview_API(Action? callback = null) => review.GoToReview_API(callback);
    public static void GoToReview_URL(Action? callback = null) => review.GoToReview_URL(callback);
}
