/*
 * Follows SceneControlManager through changes of scene: who is told what and when, what the
 * loading screen covers, and which pictures and pooled objects are let go. Scenes are registered
 * under the names of E_SCENE members, LoadSceneAsync starts a change, and Frames carries it on
 * step by step. Root components write their callbacks to a shared log, whose order is checked.
 * Other tests look at whether a texture page is released, since that shows what a change has
 * freed. The last ones cover the first scene, locked input and objects that outlive their scene.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class SceneChangeTests : GameTest
{
    readonly List<string> log = [];

    sealed class Root(string name, List<string> log) : SceneClass
    {
        public override void OnSceneShow() => log.Add($"{name} shown");
        public override void OnSceneHide() => log.Add($"{name} hidden");
        public override void OnSceneLoadComplete() => log.Add($"{name} complete");
        protected override void OnDestroy() => log.Add($"{name} destroyed");
        /// <summary>
        /// Lets a test see the canvases that LockInput and UnlockInput act on.
        /// </summary>
        public Canvas[] Canvases => raycasterArray;
    }

    static SceneControlManager Manager => SceneControlManager.Instance;

    void Register(E_SCENE scene) =>
        Scenes.Register(scene.ToString(), root => root.Children.Add(new SceneObject { Components = { new Root(scene.ToString(), log) } }));

    /// <summary>A loading screen that takes 0.1 s to appear and 0.1 s to go.</summary>
    void AddLoadingScreen()
    {
        // The screen starts switched off, and its animator has one clip for covering the scene and
        // one for uncovering it.
        var screen = new SceneObject { Active = false, Components = { new Animator([new Clip("LoadingStart", 0.1f), new Clip("LoadingEnd", 0.1f)]) } };
        var loading = new SceneLoading { loadingAnimation = { [LoadingType.ToolTip] = screen.Get<Animator>()! } };
        Scenes.Persistent.Children.Add(new SceneObject { Components = { loading }, Children = { screen } });
        Manager.sceneLoading = loading;
    }

    [Fact]
    public void TheNextSceneIsShownBehindTheLoadingScreenAfterTheOldOneIsGone()
    {
        AddLoadingScreen();
        Register(E_SCENE.Lobby);
        Register(E_SCENE.Game);
        Manager.LoadSceneAsync(E_SCENE.Lobby, LoadingType.None, 0, 0);
        Frames(10);
        // The first change only brought the Lobby in; its entries would blur the order checked
        // below.
        log.Clear();
        var pooled = ObjectGenerator.Instance.GenerateObject(new("Thing", () => new SceneObject()), null)!;

        Manager.LoadSceneAsync(E_SCENE.Game, LoadingType.ToolTip, 0.1f, 0);
        // A change is already under way, so this request is dropped: the Lobby is hidden once, and
        // the game still ends up in Game.
        Manager.LoadSceneAsync(E_SCENE.Lobby, LoadingType.None, 0, 0);
        Assert.Equal(["Lobby hidden"], log);
        Frames(5);
        // At 60 frames a second the screen needs 6 frames to appear. After 5 it doesn't cover the
        // scene yet, so the borrowed object must still be visible.
        Assert.True(pooled.Active);
        Frames(5);
        Assert.False(pooled.Active);
        // After 10 frames the screen covers all and the pool has taken its object back, but the
        // 0.1 s asked for keep the old scene current.
        Assert.Equal(E_SCENE.Lobby, Manager.currentSceneType);
        Frames(10);
        Assert.Equal(["Lobby hidden", "Lobby destroyed", "Game shown"], log);
        Assert.Equal((E_SCENE.Lobby, E_SCENE.Game), (Manager.oldSceneType, Manager.currentSceneType));
        Frames(10);
        Assert.Equal("Game complete", log[^1]);
        Assert.False(Manager.sceneLoading!.loadingAnimation[LoadingType.ToolTip].Object.Active);
    }

    [Fact]
    public void AManagerThatASceneBringsFinishesTheChangeAwayFromIt()
    {
        Register(E_SCENE.Game);
        // The manager lives in the Lobby itself, so the change it runs destroys the scene it
        // belongs to. It must still show and complete the next one.
        Scenes.Register(nameof(E_SCENE.Lobby), root => root.Children.Add(new SceneObject { Components = { new SceneControlManager() } }));
        Scenes.Load(nameof(E_SCENE.Lobby));
        Frames(2);
        Manager.LoadSceneAsync(E_SCENE.Game, LoadingType.None, 0, 0);
        Frames(10);
        Assert.Equal(["Game shown", "Game complete"], log);
        Assert.False(Manager.IsChanging);
    }

    [Fact]
    public void AChangeReleasesThePicturesThatNobodyShowsOrHasPrefetched()
    {
        Scenes.Register(nameof(E_SCENE.Lobby), root => root.Children.Add(new SpriteRenderer(Large("Lobby wall"))));
        Register(E_SCENE.Game);
        Go(E_SCENE.Lobby);
        var wall = ShownPage();
        // Painted but put in no scene, as a picture fetched ahead would be.
        var prefetched = Large("Prefetched wall").Page!;
        Go(E_SCENE.Game);
        // The first change frees the wall that went with the Lobby but spares the prefetched page,
        // which may be meant for the new scene.
        Assert.Equal((true, false), (wall.Released, prefetched.Released));
        Go(E_SCENE.Lobby);
        // Nobody has shown the prefetched page by the second change, so it goes, while the Lobby's
        // newly shown page stays.
        Assert.Equal((false, true), (ShownPage().Released, prefetched.Released));
    }

    [Fact]
    public void WhoStillKnowsADestroyedSceneKeepsNoneOfItsPictures()
    {
        Scenes.Register(nameof(E_SCENE.Lobby), root => root.Children.Add(new SceneObject { Children = { new SpriteRenderer(Large("Room that is known")) } }));
        Register(E_SCENE.Game);
        Go(E_SCENE.Lobby);
        // Holds on to an object of the Lobby beyond the scene's end, as a forgotten reference
        // would.
        var (lobby, wall) = (Scenes.Active.Children[0], ShownPage());
        Go(E_SCENE.Game);
        Go(E_SCENE.Game);
        Assert.True(wall.Released);
        // Without this the runtime could treat the reference as dead before the check, and the
        // test would prove nothing.
        GC.KeepAlive(lobby);
    }

    [Fact]
    public void ThePoolKeepsWhatTheLastScenesHaveUsed()
    {
        Register(E_SCENE.Game);
        Template often = Popup("Often"), once = Popup("Once");
        var reused = Show(often);
        var page = PageOf(once);
        List<bool> isReleased = [];
        for (int i = 0; i < 5; i++)
        {
            Go(E_SCENE.Game);
            // Shown again after each change, so the pool must hand out the same instance every
            // time.
            Assert.Same(reused, Show(often));
            isReleased.Add(page.Released);
        }
        // The page used once outlasts the first two changes and is gone after the fifth. When
        // exactly it goes in between is left open.
        Assert.Equal([false, false, true], isReleased.Where((_, i) => i is 0 or 1 or 4));

        static Template Popup(string name) => new(name, () => new SpriteRenderer(Large(name)));
        static SceneObject Show(Template popup) => ObjectGenerator.Instance.GenerateObject(popup, Scenes.Active)!;
        static TexturePage PageOf(Template popup) => ((SpriteRenderer)Show(popup)).Sprite!.Page!;
    }

    /// <summary>
    /// Painted at once because the callers read the sprite's Page right away.
    /// </summary>
    static Sprite Large(string name) => Sprites.Paint(name, new(1000), canvas => canvas.Clear(), atOnce: true);
    static TexturePage ShownPage() => Scenes.Find<SpriteRenderer>()!.Sprite!.Page!;

    static void Go(E_SCENE scene)
    {
        Manager.LoadSceneAsync(scene, LoadingType.None, 0, 0);
        Frames(10);
    }

    sealed class BrokenRoot : SceneClass
    {
        /// <summary>
        /// Throws in the middle of a change, after which the loading screen still has to go and
        /// IsChanging has to fall back to false.
        /// </summary>
        public override void OnSceneShow() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void ASceneThatFailsToShowItselfIsStillUncovered()
    {
        AddLoadingScreen();
        Scenes.Register(nameof(E_SCENE.Lobby), root => root.Children.Add(new SceneObject { Components = { new BrokenRoot() } }));
        Manager.LoadSceneAsync(E_SCENE.Lobby, LoadingType.ToolTip, 0, 0);
        Frames(30);
        Assert.False(Manager.IsChanging);
        Assert.False(Manager.sceneLoading!.loadingAnimation[LoadingType.ToolTip].Object.Active);
    }

    [Fact]
    public void TheSceneThatIsThereFromTheStartIsShown()
    {
        Enter(new SceneObject { Components = { new Root("First", log) } });
        Frames(2);
        // No change led here, so the scene is told that it is shown but not that a load is
        // complete.
        Assert.Equal(["First shown"], log);
    }

    [Fact]
    public void LockedCanvasesAreDeafUntilTheLastLockIsGone()
    {
        var root = new Root("", log);
        Enter(new SceneObject { Components = { root }, Children = { new Rect { Components = { new Canvas() } } } });
        root.LockInput();
        root.LockInput();
        // Locks are counted: two locks and one unlock leave one, so the canvas still takes no
        // touches.
        root.UnlockInput();
        Assert.False(root.Canvases.Single().TakesTouches);
        root.UnlockInput();
        Assert.True(root.Canvases.Single().TakesTouches);
    }

    [Fact]
    public void TheFirstSceneBringsWhatLivesAsLongAsTheGameOnlyOnce()
    {
        Scenes.Register(nameof(E_SCENE.FirstLoadScene), scene => scene.Children.Add(new SceneObject
        {
            Tag = FirstLoadGame.Tag,
            Components = { new FirstLoadGame(), new DontDestoryObject(), new Starter(log) },
        }));
        Register(E_SCENE.Lobby);
        foreach (var scene in new[] { E_SCENE.FirstLoadScene, E_SCENE.Lobby, E_SCENE.FirstLoadScene })
        {
            Scenes.Load(scene.ToString());
            Frames(2);
            // In the Lobby this shows that the object has survived its scene; on the second visit,
            // that the copy the scene brings has gone.
            Assert.Equal(1, Scenes.CountTag(FirstLoadGame.Tag));
        }
        // The surplus copy must go before its Start is called, or there would be a second entry.
        Assert.Single(log, "start");
    }

    sealed class Starter(List<string> log) : Component, IStart
    {
        public void Start() => log.Add("start");
    }
}
