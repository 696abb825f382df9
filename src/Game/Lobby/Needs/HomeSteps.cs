using Velmorra.Engine;

namespace Velmorra.Lobby;

/// <summary>
/// What features show to a player who comes home from a won level. Each is asked in its turn, and answers with what it shows,
/// or with nothing. Whoever brings a feature puts its step here when the game starts.
/// </summary>
public static class HomeSteps
{
    /// <summary>One step: null if there is nothing to show.</summary>
    public delegate IEnumerator<Wait>? Step();

    static HomeSteps()
    {
        GameLoop.OnReset(Reset);
        Reset();
    }

    /// <summary>Takes the points of the running block collection; these many are new.</summary>
    public static Func<int, IEnumerator<Wait>?> Collection { get; set; } = null!;

    /// <summary>
    /// A month of the pass has ended, and what wasn't claimed is paid. Asked at once, whatever is open; what it answers is shown
    /// before the gifts.
    /// </summary>
    public static Step PassEnd { get; set; } = null!;
    public static Step PassStart { get; set; } = null!;

    /// <summary>Keys have reached the pass, and maybe a step of it.</summary>
    public static Step PassStep { get; set; } = null!;
    public static Step FirstCollection { get; set; } = null!;

    /// <summary>Its player has seen enough: nothing follows.</summary>
    public static Step Attendance { get; set; } = null!;

    /// <summary>The same without a won level, if the gift of an earlier one hasn't come yet.</summary>
    public static Step LateAttendance { get; set; } = null!;

    /// <summary>Whether the next level won brings one.</summary>
    public static Func<bool> IsGiftDue { get; set; } = null!;
    public static Step Offers { get; set; } = null!;

    /// <summary>For a player who has skipped the first levels.</summary>
    public static Step WarmWelcome { get; set; } = null!;

    /// <summary>An open league that the player isn't in. Nothing follows.</summary>
    public static Step LeagueStart { get; set; } = null!;

    /// <summary>A room was finished.</summary>
    public static Step EpisodeOffer { get; set; } = null!;
    public static Step FirstCookie { get; set; } = null!;

    /// <summary>A lesson about the photo album, once nothing else is shown.</summary>
    public static Step Album { get; set; } = null!;

    /// <summary>The story begins, on the very first visit.</summary>
    public static Step OpeningDialog { get; set; } = null!;

    /// <summary>A lesson about teams, which comes before all others.</summary>
    public static Step Team { get; set; } = null!;

    static void Reset()
    {
        Collection = static _ => null;
        IsGiftDue = static () => false;
        PassEnd = PassStart = PassStep = FirstCollection = Attendance = LateAttendance = Offers = WarmWelcome = LeagueStart = EpisodeOffer
            = FirstCookie = Album = OpeningDialog = Team = static () => null;
    }
}
