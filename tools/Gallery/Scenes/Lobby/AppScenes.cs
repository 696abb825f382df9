/*
 * Builds the gallery's pictures of the prologue and the welcome screen, each made by the app's own
 * builder on a fresh root object. The prologue's root also carries a component that starts the
 * animation once the scene runs.
 */
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Gallery;

static class AppScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("app/prologue", Prologue) { After = 0.2f, IsScreen = true },
        new("app/welcome", Welcome) { After = 1.5f, IsScreen = true },
    ];

    static SceneObject Welcome()
    {
        var root = new SceneObject();
        // Loads these figures beforehand, so that the first frame shows them.
        foreach (string name in (string[])["Title", "Vexa", "Pobble"]) SkeletonData.Get(name);
        FirstLoadScene.Build(root);
        return root;
    }

    static SceneObject Prologue()
    {
        var root = new SceneObject { Components = { new Playing() } };
        PrologueScene.Build(root);
        return root;
    }

    sealed class Playing : Component, IStart
    {
        /// <summary>
        /// PrologueScene.Build must have put a ScenePrologue on this same object by now.
        /// </summary>
        public void Start() => Run(Object.Get<ScenePrologue>()!.PlayAnimation());
    }
}
