using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Module_3Match;

/// <summary>Builds the visual that most blocks share: a body that the clips move, a flash over it, named parts and effects.</summary>
sealed class BlockTemplate
{
    public const int PieceOrder = 10, BlockerOrder = 12;

    public required string Name { get; init; }

    /// <summary>The block's pictures, by the keys under which its class asks for them. The first one is also the icon.</summary>
    public (string Key, string Art)[] Sprites { get; init; } = [];

    /// <summary>The icon for goals and lists, if the first picture doesn't show the whole block.</summary>
    public string Icon { get; init; } = "";
    public required Clip[] Clips { get; init; }

    /// <summary>Further clips, which play at the same time as the others.</summary>
    public Clip[] SecondLayer { get; init; } = [];
    public int Order { get; init; } = PieceOrder;
    public Vector2 Offset { get; init; }
    public string Sound { get; init; } = "";
    public Dictionary<string, Template> Effects { get; init; } = [];

    /// <summary>Makes further parts of the body. They and their children are found by their names.</summary>
    public Func<(string Name, SceneObject Part)[]> Parts { get; init; } = () => [];

    /// <summary>The names of the renderers that the block's class uses by index, in that order. All others follow.</summary>
    public string[] Numbered { get; init; } = [];

    public Template Build() => new(Name, Create);

    SceneObject Create()
    {
        var art = Sprites.ToDictionary(pair => pair.Key, pair => Velmorra.Engine.Graphics.Sprites.Get(pair.Art));
        var icon = art.Count > 0 ? art[Sprites[0].Key] : null;
        float foot = -(icon?.Size.Y ?? 0) / 2;
        var picture = new SpriteRenderer(icon) { Name = "Picture", Y = -foot, SortingOrder = Order, Mask = MaskUse.Inside };
        var flash = new Flash(picture)
        {
            Name = "Flash", Y = -foot, SortingOrder = Order + 1, Mask = MaskUse.Inside,
            Effect = Velmorra.Engine.Graphics.Effect.Solid, EffectAmount = 1, Alpha = 0,
        };
        var body = new SceneObject("Body") { Position = new(Offset.X, Offset.Y + foot, 0), Children = { picture, flash } };
        var parts = Parts();
        foreach (var (name, part) in parts)
        {
            part.Name = name;
            part.Y -= foot;
            body.Children.Add(part);
        }
        var below = parts.SelectMany(pair => pair.Part.GetAll<SceneObject>(inactiveToo: true)).Where(part => part.Name != "");
        var named = parts.Select(pair => pair.Part).Concat(below).DistinctBy(part => part.Name);
        return new SceneObject
        {
            Components =
            {
                new ResourceObject { commonIcon = Icon == "" ? icon : Velmorra.Engine.Graphics.Sprites.Get(Icon), createSoundId = Sound },
                new SpriteAssistant
                {
                    sr = InOrder(body.GetAll<SpriteRenderer>(inactiveToo: true)), sk = [.. body.GetAll<Skeleton>(inactiveToo: true)],
                    sprites = art, maskEnableWhenCreated = true,
                },
                new ComponentDictionary { effects = Effects, objects = named.ToDictionary(part => part.Name) },
                SecondLayer.Length > 0 ? new Animator(Clips, SecondLayer) : new Animator(Clips),
            },
            Children = { body },
        };
    }

    SpriteRenderer[] InOrder(List<SpriteRenderer> renderers) =>
        [.. renderers.OrderBy(renderer => Array.IndexOf(Numbered, renderer.Name) is >= 0 and var number ? number : Numbered.Length)];
}

/// <summary>A white copy of a picture that lies over it. When it's faded in, the picture flashes.</summary>
sealed class Flash(SpriteRenderer picture) : SpriteRenderer
{
    protected override void Draw(Painter painter)
    {
        Sprite = picture.Sprite;
        base.Draw(painter);
    }
}
