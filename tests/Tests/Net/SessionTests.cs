/*
 * Sends pause, resume and quit through AppSignals, and checks that SessionManager passes them on
 * in that order to its listeners, and no longer once they are removed.
 */
using Velmorra.Engine;
using Velmorra.Net;
using Xunit;

namespace Velmorra.Tests.Net;

public sealed class SessionTests : GameTest
{
    [Fact]
    public void WhoeverListensHearsOfLeavingComingBackAndTheEndUntilTheyStop()
    {
        var heard = new List<string>();
        void Leaves() => heard.Add("leaves");
        void Returns() => heard.Add("returns");
        void Ends() => heard.Add("ends");
        var session = SessionManager.Instance;
        session.AddPauseEvent(Leaves);
        session.AddFocusEvent(Returns);
        session.AddQuitEvent(Ends);
        Signal();
        Assert.Equal(["leaves", "returns", "ends"], heard);

        // Removal works although this makes a new delegate, because delegates with the same method
        // and target are equal.
        session.RemovePauseEvent(Leaves);
        session.RemoveFocusEvent(Returns);
        session.RemoveQuitEvent(Ends);
        Signal();
        Assert.Equal(3, heard.Count);

        static void Signal()
        {
            AppSignals.SetPaused(true);
            AppSignals.SetPaused(false);
            AppSignals.RaiseQuit();
        }
    }
}
