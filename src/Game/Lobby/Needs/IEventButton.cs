using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>
/// The button of an event on the home page. What the player has won for the event flies there while the button is in view.
/// </summary>
public interface IEventButton
{
    EventType Takes { get; }

    /// <summary>Called when the first reward has landed. <c>coming</c> is the number of rewards that fly here in all.</summary>
    void Count(int coming);

    /// <summary>Shows the current count, since rewards may have been paid without flying here.</summary>
    void CatchUp() { }
}
