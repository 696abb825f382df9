/*
 * Plays a change between two small stand-alone scenes, and shows the waiting overlay over a third
 * picture. Start registers a lobby and a level whose buttons lead to each other, then returns a
 * copy of the lobby with a Traveller, which loads the level as soon as it starts. The same loading
 * screen is handed to the first change and to both buttons, so going back and forth keeps showing
 * it. Waiting registers nothing and only lets Patience raise the overlay.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Gallery;

/// <summary>Changes from one scene to another and back, with each of the loading screens; and the overlay for waiting.</summary>
static class SceneChanges
{
    public static readonly GalleryScene[] Scenes =
    [
        new("scenes/flower", () => Start(LoadingType.Fade_Default)) { After = 1 },
        new("scenes/dissolve", () => Start(LoadingType.Dissolve)) { After = 1.1f },
        new("scenes/tooltip", () => Start(LoadingType.ToolTip)) { After = 1.3f },
        new("scenes/waiting", Waiting) { After = 0.8f },
    ];

    static SceneObject Start(LoadingType screen)
    {
        // Both scenes are registered before the object is returned, because Traveller asks for the
        // level on its start and the level's button then asks for the lobby by name.
        Register(E_SCENE.Lobby, "Room_Living", "The lobby", E_SCENE.Game, screen);
        Register(E_SCENE.Game, "Room_Garden", "A level", E_SCENE.Lobby, screen);
        return new SceneObject
        {
            Components = { new Traveller(screen) },
            Children = { Place("Room_Living", "The lobby", E_SCENE.Game, screen) },
        };
    }

    /// <summary>
    /// The scene is stored under the name of its enum value together with a callback. The parts are
    /// created inside the callback, so each run of it builds new objects under the root it is
    /// given.
    /// </summary>
    static void Register(E_SCENE scene, string room, string name, E_SCENE next, LoadingType screen) =>
        Engine.Scenes.Register(scene.ToString(), root => root.Children.Add(new SceneObject
        {
            Components = { new SceneClass() },
            Children = { Place(room, name, next, screen) },
        }));

    /// <summary>
    /// The button carries its destination as a component, so no click handler is needed here.
    /// </summary>
    static Rect Place(string room, string name, E_SCENE next, LoadingType screen) => new()
    {
        Components = { new Canvas() },
        Children =
        {
            new Image(room, 720, 1280) { Anchors = Anchors.Fill },
            new Panel(Look.BlueRibbon, 380, 76) { Y = 500, Children = { new Label(Look.BlueRibbon.Text, name) { Y = 4 } } },
            new Button(Look.Green, 300, 96, "Go on") { Y = -520, Components = { new ButtonChangeScene { targetScene = next, loadingType = screen } } },
        },
    };

    sealed class Traveller(LoadingType screen) : Component, IStart
    {
        /// <summary>
        /// The load waits for the component's start and isn't called while Start is still building
        /// the tree.
        /// </summary>
        public void Start() => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Game, screen, 0.3f, 0.2f);
    }

    static SceneObject Waiting() => new()
    {
        Components = { new Patience() },
        Children = { Place("Room_Kitchen", "A shop", E_SCENE.Game, LoadingType.None) },
    };

    sealed class Patience : Component, IStart
    {
        public void Start() => Loading.Instance.ShowLoading("Asking the shop keeper…");
    }
}
