using Velmorra.Engine;

namespace Velmorra.Lobby;

/// <summary>
/// What features show in the lobby, most of it after a won level. The lobby decides the order, and calls one step after the other. Each
/// feature sets its own steps when the game starts.
/// </summary>
public static class HomeSteps
{
    /// <summary>Returns the routine that shows something, or null if there is nothing to show.</summary>
    public delegate IEnumerator<Wait>? Step();

    static HomeSteps()
    {
        GameLoop.OnReset(Reset);
        Reset();
    }

    /// <summary>
    /// Adds points to the running block collection, and pays the rewards that they reach. The returned routine only shows this.
    /// </summary>
    public static Func<int, IEnumerator<Wait>?> Collection { get; set; } = null!;

    /// <summary>
    /// Closes the popups of the pass's old month at once. The returned routine tells the player that the month is over, before its rewards
    /// are shown.
    /// </summary>
    public static Step PassEnd { get; set; } = null!;
    public static Step PassStart { get; set; } = null!;

    /// <summary>Shows what the level's keys have brought for the pass, such as a new step.</summary>
    public static Step PassStep { get; set; } = null!;
    public static Step FirstCollection { get; set; } = null!;

    /// <summary>The daily gift. After it, offers and invitations wait for another visit, as the player has seen enough.</summary>
    public static Step Attendance { get; set; } = null!;

    /// <summary>The daily gift for an earlier win, if the player has missed it. It needs no further win.</summary>
    public static Step LateAttendance { get; set; } = null!;

    /// <summary>Whether the next win brings a daily gift.</summary>
    public static Func<bool> IsGiftDue { get; set; } = null!;
    public static Step Offers { get; set; } = null!;

    /// <summary>An offer for a player who has skipped the first levels.</summary>
    public static Step WarmWelcome { get; set; } = null!;

    /// <summary>Invites the player into an open league. If it does, the lobby skips <see cref="FirstCookie"/> on this visit.</summary>
    public static Step LeagueStart { get; set; } = null!;

    /// <summary>An offer for a player who has just finished a room.</summary>
    public static Step EpisodeOffer { get; set; } = null!;
    public static Step FirstCookie { get; set; } = null!;

    /// <summary>
    /// The reward for a photo completed on two devices, or else the lesson about the photo album. Comes once nothing else is shown.
    /// </summary>
    public static Step Album { get; set; } = null!;

    /// <summary>The first scene of the story, on the very first visit.</summary>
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
