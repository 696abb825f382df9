/*
 * Plays single board effects over and over on a small sample level. Each scene hands an action to
 * Played, which builds the level and adds a coroutine; that waits until the board is ready and
 * then runs the action every three seconds. The actions reach the board through static instances,
 * so they have to come after that wait.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

/// <summary>Effects that no level of the game shows yet.</summary>
static class BoardEffectScenes
{
    static readonly Template slotGlow = new("SlotGlow", () =>
    {
        var glow = new SpriteRenderer("HintSlot") { SortingOrder = 100, Scale = new(1.15f), Blend = Blend.Additive };
        return new() { Components = { new Effect_SlotGlow { sr = glow } }, Children = { glow } };
    });

    static readonly Template outline = new("Outline", () =>
    {
        var line = new LineRenderer { IsClosed = true, Color = Color.Hex(0xfff4c8), SortingOrder = 100 };
        return new() { Components = { new Effect_LineRender { line = line, despawndelay = 3 } }, Children = { line } };
    });

    public static readonly GalleryScene[] Scenes =
    [
        new("effects/converter",
            () => Played(() => BoardManager.Instance.CreateActivate((4, 3), Activates.Vexa_BlockConvert_BonusSystem, "S3:"))) { After = 1.9f },
        new("effects/outline", () => Played(Outline)) { After = 2 },
        new("effects/slot glow", () => Played(() => BoardManager.Instance.CreateEffect((4, 3), slotGlow, createDelay: 1))) { After = 1.5f },
    ];

    /// <summary>Draws a line around the best move on the board.</summary>
    static void Outline()
    {
        // With no hint in the list nothing is drawn, and the next round tries again three seconds
        // later.
        if (InGameManager.Instance.HintAssistant!.GetHintList().Get() is { } hint
            && BoardManager.Instance.CreateEffect(hint.toSlot.index, outline) is Effect_LineRender shown)
            shown.hint = hint;
    }

    static SceneObject Played(Action show)
    {
        var root = new SceneObject { Components = { new Acting(_ => Show(show)) } };
        // Rows are written from the top but cells count from the bottom, so the R of the second
        // row is at (2, 5) and the others are at (1, 4), (3, 4) and (4, 4). Moving the first one
        // down would line up four, which gives Outline a move to find.
        SampleLevel.Build(root, 3, BoardSketch.Record(["?????????", "??R??????", "?R?RR????", "?????????", "?????????", "?????????", "?????????"]));
        return root;
    }

    static IEnumerator<Wait> Show(Action show)
    {
        yield return SampleLevel.Ready;
        while (true)
        {
            yield return Wait.Seconds(0.5f);
            show();
            yield return Wait.Seconds(2.5f);
        }
    }
}
