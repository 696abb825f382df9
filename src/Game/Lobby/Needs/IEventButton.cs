using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>
/// The button of an event on the home page. What the player has won for the event flies there while the button is in view.
/// </summary>
public interface IEventButton
{
    EventType Takes { get; }

    /// <summary>Called when the first of so many things has landed.</summary>
    void Count(int coming);

    /// <summary>Shows the current count, since things may have been paid without a flight.</summary>
    void CatchUp() { }
}
