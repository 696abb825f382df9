/*
 * Checks in which order sprites, canvases and cameras are drawn. Each box carries its expected
 * place in the order as the red part of its colour, and Drawn steps the game and reads these
 * numbers back from the draw list. The boxes enter the scene out of order, so that the tree alone
 * can't give the right result.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Graphics;

public class DrawOrderTests : GameTest
{
    static Color Number(int number) => new(number / 255f, 0, 0, 1);

    /// <summary>A sprite whose number is stored in its colour, so that the test can find the sprite in the draw list.</summary>
    static SpriteRenderer Box(int number, int order = 0, float z = 0) =>
        new(Solid.Sprite) { Color = Number(number), SortingOrder = order, Z = z };

    static IEnumerable<int> Drawn()
    {
        // As an iterator, this steps the game only when the result is enumerated, and once more
        // for each further enumeration.
        GameLoop.Step();
        // Each box or image has four vertices of one colour, and red is the lowest byte.
        for (int i = 0; i < Picture.List.VertexCount; i += 4) yield return (int)(Picture.List.Vertices[i].Color & 255);
    }

    [Fact]
    public void OrderThenDepthThenTheTreeDecide()
    {
        Enter(Box(4, z: -0.001f));
        Enter(Box(2));
        Enter(Box(3));
        Enter(Box(5, order: 4, z: 50));
        // The canvas counts as one thing of order 5: the Z of -400 lifts image 6 neither over its
        // sibling 7 nor over box 8.
        Enter(new Rect
        {
            Components = { new Canvas { SortingOrder = 5 } },
            Children = { new Image(Number(6), 10, 10) { Z = -400 }, new Image(Number(7), 10, 10) },
        });
        Enter(Box(8, order: 5, z: -1));
        Enter(Box(1, order: -1000, z: -50));

        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], Drawn());
    }

    [Fact]
    public void CamerasDrawOverEachOtherByDepthAndTheScreenLayerOverAll()
    {
        var front = Box(2, order: -5);
        var screen = Box(3, order: -9);
        (front.Layer, screen.Layer) = (Layers.Popup, Layers.Screen);
        // Depth outweighs the sorting order, so box 2 covers box 1 despite -5 against 7. Neither
        // mask includes the Screen layer, yet box 3 is drawn, and last.
        Enter(new Camera { Depth = 1, LayerMask = Layers.Mask(Layers.Popup) });
        Enter(new Camera { LayerMask = Layers.Mask(Layers.Default) });
        foreach (var box in new[] { screen, front, Box(1, order: 7) }) Enter(box);

        Assert.Equal([1, 2, 3], Drawn());
    }
}
