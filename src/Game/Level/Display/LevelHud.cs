/*
 * Puts together the display around the board and hands its parts to those who drive it. Build
 * makes the views, stores the panels, the girl, the cheer and the skip label in the driver, and
 * gives the tutorial the parts it points to. The goals themselves aren't made here: GoalPanel gets
 * the row and the missionCell template for them.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>
/// Builds the display around the board: above it the goals, the girl and the moves, below it the boosters and the pause button.
/// </summary>
static class LevelHud
{
    /// <summary>
    /// The clips find their targets by name, so "Icon" and "Count" must match the children in
    /// MissionCell. "Collect" goes back to "Idle" by itself after 0.3 seconds.
    /// </summary>
    static readonly Clip[] cellClips =
    [
        new("Idle"),
        new("Collect", 0.3f)
        {
            Scale("Icon", (0, 1), (0.07f, 1.32f), (0.17f, 0.94f), (0.3f, 1)),
            Scale("Count", (0, 1), (0.07f, 1.4f), (0.3f, 1)),
            Then("Idle"),
        },
    ];

    /// <summary>The stars that spray when a flying icon lands on its goal.</summary>
    static readonly ParticleRecipe landing = BoardRecipes.Hit with { Children = [], Colors = [Color.Hex(0xffc93c), Color.Hex(0xff9f43)] };

    /// <summary>
    /// Has the same size and colour as the caption on the disc in PopupGameContinue, which is meant
    /// to look alike; change both together.
    /// </summary>
    static readonly TextStyle underMoves = Look.Small with { Size = 20, Fill = Color.Hex(0x8a4312) };

    internal static readonly Template missionCell = new("MissionCell", MissionCell);

    public static SceneObject Build(
        CorvaltonIngameManager driver, int level, Camera camera, BoosterEnabler enabler, Visual dim, CorvaltonTutorialAssistant tutorial)
    {
        var goals = new GoalRow(338, 100, spacing: 10) { Name = "Goals", X = CorvaltonTutorialAssistant.GoalsAt, Y = -4 };
        var coins = IngameCoinInfo.Build(out var coinInfo);
        // The counter starts hidden in the same place as the goals, because ShowCoinUI swaps one
        // for the other.
        coins.AnchoredPosition = goals.AnchoredPosition;
        var moves = new IngameMoveCountPanel { missionUI = goals, CoinUI = coinInfo };
        // Build also creates the label that UpdateState writes to, so it has to run before the
        // panel is used.
        var disc = moves.Build(underMoves);
        disc.AnchoredPosition = new(254, 2);
        var ribbon = StartLook.Of(ImageByDifficulty.Current).Ribbon;
        var title = new Label(ribbon.Text with { Size = 30 }) { Y = 3 };
        title.ShowLevel(level, isLeague: CorvaltonIngameManager.NextRound != null);
        var boosters = BoosterBar.Build(enabler);
        // Both this panel and the ribbon need a Canvas of their own: GoalPanel.Lift changes its
        // sorting order to raise them above the dim behind a popup, and would fail without one.
        var top = new Panel(Look.Cream, 680, 156)
        {
            Anchors = Anchors.Top, Y = -122, Components = { new Canvas() },
            Children = { goals, coins, (driver.charRig = new()).Build(96, -9), disc },
        };
        var name = new Panel(ribbon, 210, 54) { Anchors = Anchors.Top, Y = -34, Components = { new Canvas() }, Children = { title } };
        (tutorial.goalObj, tutorial.titleObj, tutorial.boosterRow, tutorial.boosterEnabler) = (top, name, boosters, enabler);
        // On screens that TerribleResolutionPanel counts as too tall, the root shrinks to the
        // middle 86% of the height, and everything anchored to its top or bottom moves inwards
        // with it.
        var root = new Rect
        {
            Name = "Hud",
            Components = { new Canvas(), new TerribleResolutionPanel() },
            Children =
            {
                top,
                name,
                boosters,
                new BoosterControllerUI(enabler) { overlayCanvas = boosters, dim = dim },
                (driver.tabObj = new Label(Look.Count) { Term = "InGame_TapToSkip", Anchors = Anchors.Bottom, Y = 188, Active = false }),
                tutorial.Build(),
                (driver.cheer = new()),
            },
        };
        driver.MissionPanel = root.Add(new GoalPanel { frame = [top, name], uiCamera = camera, missionParent = goals, missionInfoPrefab = missionCell });
        driver.ModePanel = root.Add(moves);
        // Lift puts the goals back on this same layer when a popup is gone.
        root.SetLayer(Layers.Interface);
        return root;
    }

    static SceneObject MissionCell()
    {
        var icon = new Image("R", 70, 70) { Name = "Icon", Y = 10, KeepsAspect = true };
        var count = new Label(Look.Count, "0") { Name = "Count", X = 16, Y = -30 };
        var check = new Image("Goal_Done", 48, 48) { Name = "Check", X = 20, Y = -24 };
        var stars = new Particles(landing) { InCanvas = true, Y = 10 };
        var anim = new Animator(cellClips);
        var cell = new Rect(86, 100)
        {
            Components = { new IngameMissionInfo { textCount = count, imageBlock = icon, imageComplete = check, anim = anim, impactParticle = stars }, anim },
            Children = { stars, icon, count, check },
        };
        // The layer is set here too, since a cell made from the template later isn't there yet
        // when Build sets the layer of the whole display.
        cell.SetLayer(Layers.Interface);
        return cell;
    }
}
