using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>A button beside the room to which an event's things hop while it is in view.</summary>
public interface IEventButton
{
    EventType Takes { get; }

    /// <summary>The first of so many has landed.</summary>
    void Count(int coming);

    /// <summary>Something may have been paid without a show.</summary>
    void CatchUp() { }
}
