/*
 * Builds the title scene from a camera, a painted sky, the title picture and a canvas with the
 * logo. PaintSky draws the background from back to front, with Hill filling each outline.
 */
using SkiaSharp;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>The title screen: the game's name in an evening sky, above Vexa, her dog and the crooked house.</summary>
public static class FirstLoadScene
{
    public const string Name = nameof(E_SCENE.FirstLoadScene);

    public static void Build(SceneObject scene)
    {
        scene.Children.Add(new Camera { LayerMask = Layers.Mask(Layers.Default) });
        // The first frame shows only the sky: the rest takes a moment to draw.
        scene.Children.Add(new SpriteRenderer(Sprites.Paint("TitleSky", Screen.Size, PaintSky, atOnce: true)));
        // Made before the others because TitlePicture and the canvas share this one logo.
        var logo = new GameLogo { Y = 474 };
        scene.Children.Add(new SceneObject("Picture") { Components = { new TitlePicture(logo) } });
        scene.Children.Add(new Rect(Screen.Size.X, Screen.Size.Y) { Components = { new Canvas() }, Children = { logo } });
    }

    static void PaintSky(SKCanvas canvas)
    {
        // Each colour belongs to the stop at the same position in the second list. Below 760 the
        // last colour goes on.
        using var dusk = SKShader.CreateLinearGradient(new(0, 0), new(0, 760),
            [new(0xff43327c), new(0xff8a4a92), new(0xffe87a86), new(0xffffb074), new(0xffffe2a0)], [0, 0.3f, 0.58f, 0.8f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = dusk };
        canvas.DrawPaint(paint);
        // The farther hill comes first so that the nearer one covers its foot. Both outlines span
        // a width of 720 and close along the bottom at 1280.
        Hill(canvas, new(0xffd8909a), "M0 680 Q90 596 220 660 Q330 590 470 668 Q600 610 720 672 V1280 H0 Z");
        Hill(canvas, new(0xff8a9a68), "M0 790 Q150 690 340 752 Q540 690 720 750 V1280 H0 Z");
    }

    static void Hill(SKCanvas canvas, SKColor color, string outline)
    {
        using var hill = SKPath.ParseSvgPathData(outline);
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawPath(hill, paint);
    }
}
