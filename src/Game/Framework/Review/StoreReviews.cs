/*
 * Each store's class passes the call that opens its page to StoreReview, which runs it and then
 * the callback; Review_Android first tries a prompt within the game.
 */
using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Opens the game's page in a store.</summary>
public abstract class StoreReview(Action openPage) : IReview
{
    public virtual void GoToReview_API(Action? callback) => GoToReview_URL(callback);

    public void GoToReview_URL(Action? callback)
    {
        openPage();
        callback?.Invoke();
    }
}

public sealed class Review_IOS() : StoreReview(StorePages.OpenIos);

public sealed class Review_Amazon() : StoreReview(StorePages.OpenAmazon);

/// <summary>Prefers the prompt within the game; the page opens when there is none.</summary>
public sealed class Review_Android() : StoreReview(StorePages.OpenAndroid)
{
    public static IReviewService reviewManager = new NoReviewService();

    static Review_Android() => GameLoop.OnReset(static () => reviewManager = new NoReviewService());

    public override void GoToReview_API(Action? callback) => Ask(callback).Forget();

    async Task Ask(Action? callback)
    {
        var (flow, error) = await reviewManager.Request();
        // With NoReviewService, Request already returns an error, so ??= skips Launch and the page
        // opens instead.
        error ??= await reviewManager.Launch(flow);
        // GoToReview_URL invokes the callback itself, so either branch calls it just once.
        if (error != null) GoToReview_URL(callback);
        else callback?.Invoke();
    }
}
