using SkiaSharp;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>The name of the game over pieces that fall and bounce.</summary>
public static class FirstLoadScene
{
    public const string Name = nameof(E_SCENE.FirstLoadScene);

    public static void Build(SceneObject scene)
    {
        var sky = Sprites.Paint("TitleSky", Screen.Size, PaintSky, atOnce: true);
        var rays = new SpriteRenderer("Fx_Rays") { Y = 330, Scale = new(6), Alpha = 0.35f, Components = { new Turning() } };
        var title = new TextRenderer("Velmorra", Look.Logo) { Y = 302, Scale = new(0.94f), SortingOrder = 10 };
        scene.Children.Add(new Camera { LayerMask = Layers.Mask(Layers.Default) });
        scene.Children.Add(new SpriteRenderer(sky));
        scene.Children.Add(rays);
        scene.Children.Add(new SpriteRenderer("Title_Backdrop") { Y = 330, SortingOrder = 9 });
        scene.Children.Add(title);
        scene.Children.Add(new SceneObject("Pieces") { Components = { new BouncingPieces() } });
    }

    static void PaintSky(SKCanvas canvas)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Screen.Height),
            [new(0xff5fb8f0), new(0xffbfe8fa), new(0xfffff0cf)], [0, 0.62f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    sealed class Turning : Component, IUpdate
    {
        public void Update() => Object.Rotation -= 6 * Time.Delta;
    }
}
