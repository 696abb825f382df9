using Velmorra.Engine;
using Velmorra.Engine.Regional;

namespace Velmorra.Data;

/// <summary>
/// What the design data needs to know from other parts of the game. Each part registers here when it starts. Until then the
/// answers are those for a new player without server and store.
/// </summary>
public static class SpecNeeds
{
    sealed class Nobody : ISpecPlayer, ISpecTests, ISpecStore;

    sealed class PacificCalendar : ISpecCalendar
    {
        public DateTime PacificNow => PacificTime.Now;
        public DateTime ServerNow => DateTime.UtcNow;
    }

    static readonly Nobody nobody = new();
    static readonly PacificCalendar calendar = new();

    static SpecNeeds() => GameLoop.OnReset(Reset);

    public static ISpecPlayer Player { get; set; } = nobody;
    public static ISpecCalendar Calendar { get; set; } = calendar;
    public static ISpecTests Tests { get; set; } = nobody;
    public static ISpecStore Store { get; set; } = nobody;

    /// <summary>Null while the game has no server.</summary>
    public static ISpecServer? Server { get; set; }

    public static void Reset()
    {
        Player = nobody;
        Calendar = calendar;
        Tests = nobody;
        Store = nobody;
        Server = null;
    }
}
