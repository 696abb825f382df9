namespace Velmorra.Framework;

/// <summary>The prompt of a store in which players rate the game without leaving it. Each step may report an error.</summary>
public interface IReviewService
{
    /// <summary>Asks whether a prompt may be shown. If so, <c>Flow</c> is what <see cref="Launch"/> needs.</summary>
    Task<(object? Flow, string? Error)> Request();

    /// <summary>Shows the prompt, and waits until the player has left it. Returns an error, or null.</summary>
    Task<string?> Launch(object? flow);
}

/// <summary>For systems whose store has no such prompt.</summary>
public sealed class NoReviewService : IReviewService
{
    public Task<(object? Flow, string? Error)> Request() => Task.FromResult<(object?, string?)>((null, "There is no review service"));
    public Task<string?> Launch(object? flow) => Task.FromResult<string?>("There is no review service");
}
