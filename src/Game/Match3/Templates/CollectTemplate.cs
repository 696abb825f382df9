using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

/// <summary>The icon that flies from a collected block to its mission.</summary>
static class CollectTemplate
{
    public static Template Build() => new("Collect", () =>
    {
        var icon = new SpriteRenderer { Name = "Icon", SortingOrder = 900 };
        return new SceneObject { Components = { new CollectAnimation { sr = icon } }, Children = { icon } };
    });
}
