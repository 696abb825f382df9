using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>
/// Shows the store's prompt within the game, or opens the store's page if there is none. The callback is called in any case.
/// </summary>
public sealed class Review_Android : IReview
{
    public static IReviewService reviewManager = new NoReviewService();

    static Review_Android() => GameLoop.OnReset(static () => reviewManager = new NoReviewService());

    public void GoToReview_API(Action? callback) => Ask(callback).Forget();

    public void GoToReview_URL(Action? callback)
    {
        StorePage.Open();
        callback?.Invoke();
    }

    async Task Ask(Action? callback)
    {
        var (flow, error) = await reviewManager.Request();
        error ??= await reviewManager.Launch(flow);
        if (error != null) GoToReview_URL(callback);
        else callback?.Invoke();
    }
}
