/*
 * Checks that a room's light shades the parts in it and whoever walks through it. The tests enter
 * skeletons into the scene and have Lights step the game and read the brightness back from the
 * drawn vertices. So they judge the finished picture, and an entry's index is its place in the
 * drawing order.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Xunit;

namespace Velmorra.Tests.Skeletons;

public class LightTests : GameTest
{
    /// <summary>
    /// These are the x positions of the parts Near and Far in the room below.
    /// </summary>
    const float ByTheFire = -190, InTheCorner = 340;

    static readonly SkeletonData room = SkeletonData.Parse("Room", """
        {
          "light": { "show": "Ep02_Light", "at": [0, 40], "air": 0.2 },
          "parts": {
            "Near": { "at": [-190, -200], "show": "Ep02_Slippers" },
            "Far": { "at": [340, -560], "show": "Ep02_Slippers" },
            "Spark": { "at": [340, -560], "show": "Fx_Spark" }
          }
        }
        """);

    [Fact]
    public void ThingsAreBrightByTheFireAndSparksEverywhere()
    {
        Enter(new Skeleton { Data = room });

        var light = Lights();

        Assert.Equal(3, light.Count);
        Assert.True(light[0] > light[1] + 0.15f, $"{light[0]} by the fire, {light[1]} in the corner");
        Assert.Equal(1, light[2]);
    }

    [Fact]
    public void WhoeverWalksThroughARoomWalksThroughItsLight()
    {
        var place = Enter(new Skeleton { Data = room, X = 1000, Visible = false });
        var person = Enter(new Skeleton { Data = SkeletonData.Parse("Person", """{ "parts": { "Head": { "show": "Vexa_Bow" } } }"""), Y = -400 });
        // The hidden room draws nothing, so the first entry is the person, still unshaded because
        // no room is set.
        Assert.Equal(1, Lights()[0]);

        person.StandsIn = place;
        float Light(float x)
        {
            // The room stands at 1000, so its place at -190 is at 810 here.
            person.X = 1000 + x;
            return Lights()[0];
        }

        Assert.True(Light(ByTheFire) > Light(InTheCorner) + 0.05f, "It is equally bright everywhere");
    }

    /// <summary>How bright each part is, in drawing order.</summary>
    static List<float> Lights()
    {
        Sprites.WaitUntilReady();
        GameLoop.Step();
        // Each drawn picture has four vertices. Bits 8 to 15 of their colours are averaged, and
        // 255 counts as 1.
        return [.. Picture.List.Vertices.Take(Picture.List.VertexCount).Chunk(4)
            .Select(corners => corners.Average(corner => (corner.Color >> 8 & 255) / 255f))];
    }
}
