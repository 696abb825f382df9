using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Xunit;

namespace Velmorra.Tests.Graphics;

public class SurroundTests : GameTest
{
    /// <summary>
    /// In a wide window, sides without art of their own are filled with the outermost edges of the room's picture. If they took
    /// more of the picture, the window in the room's wall would appear again on each side.
    /// </summary>
    [Fact]
    public void AWindowMadeWideShowsNothingOfTheMiddleAtItsSides()
    {
        var room = Enter(new SpriteRenderer("Ep01_Room")).Sprite!;
        Sprites.WaitUntilReady();
        GameLoop.Step();
        Screen.SetMargin(new(400, 0));
        GameLoop.Step();

        var sides = Picture.Surround;
        Assert.True(sides.VertexCount > 0);
        foreach (var batch in sides.Batches.Where(batch => batch.State.Page == room.Page))
            for (int i = batch.FirstIndex; i < batch.FirstIndex + batch.IndexCount; i++)
            {
                float at = (sides.Vertices[sides.Indices[i]].Uv.X - room.Uv.Left) / (room.Uv.Right - room.Uv.Left);
                Assert.InRange(Math.Min(at, 1 - at), 0, 0.05f);
            }
    }

    /// <summary>
    /// A tall window continues the picture above and below the game's screen. Things that wait outside the screen, like hidden
    /// tabs, must not be continued.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-2000, false)]
    [InlineData(2000, false)]
    public void InAHigherWindowOnlyWhatIsOnTheScreenGoesOn(float height, bool goesOn)
    {
        Enter(new SpriteRenderer("Ep01_Room") { Position = new(0, height, 0) });
        Sprites.WaitUntilReady();
        Screen.SetMargin(new(0, 400));
        GameLoop.Step();

        Assert.Equal(goesOn, Picture.Surround.VertexCount > 0);
    }
}
