/*
 * Makes the templates for effects that carry little more than an Effect component, and enters the
 * fixed set in the container under their names. Each factory creates its component anew on every
 * run, so no two scene objects share one.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The short-lived things that the board throws off.</summary>
static class EffectTemplates
{
    /// <summary>
    /// Each call returns a new template. As the pool uses the template itself as its key, keep the
    /// result instead of calling again for each burst.
    /// </summary>
    public static Template PieceCrush(string colour) => new($"{colour}-Crush", () => Plain(new Effect { delayTime = 0.6f }));
    public static Template Chips(string chip) => new($"{chip}-Burst", () => Plain(new Effect { delayTime = 0.6f }));

    public static void AddTo(ObjectContainer container)
    {
        Add("SpecialBlockMake", 8, () => Plain(new Effect_FollowTarget { delayTime = 0.7f }));
        Add("HintSlot", 8, () => Plain(new Effect_HintGlow { despawndelay = 2.7f }));
        Add("2x2", 4, () => Plain(new Effect { delayTime = 0.6f }));
        Add("2x2-End", 6, () => Plain(new Effect { delayTime = 0.6f }));
        Add("5x15x1", 1, () => Plain(new Effect { delayTime = 0.9f }));
        Add("5x1-Throw", 16, () => Plain(new Effect_TrailTarget()));
        Add("GameEnd-Throw", 10, () => Plain(new Effect_TrailTarget()));
        Add("Swap", 2, () => Plain(new Effect_Swap { delayTime = 0.25f }));
        Add("FakeBlockDrop", 4, () => Fake(new Effect_FakeBlockDrop()));
        Add("FakeBlockFly", 4, () => Fake(new Effect_FakeBlockFly()));

        // The name serves as both key and template name; adding a name twice replaces the earlier
        // entry.
        void Add(string name, int count, Func<SceneObject> make) => container.effects[name] = new(new(name, make), count);
    }

    static SceneObject Plain(Effect effect) => new() { Components = { effect } };

    static SceneObject Fake(Effect effect)
    {
        // The same renderer is both a child, so that it is drawn, and the assistant's sprite, so
        // that it can be changed.
        var icon = new Velmorra.Engine.Drawing.SpriteRenderer { Name = "Icon", SortingOrder = BlockTemplate.PieceOrder };
        return new() { Components = { effect, new SpriteAssistant { sr = [icon] } }, Children = { icon } };
    }
}
