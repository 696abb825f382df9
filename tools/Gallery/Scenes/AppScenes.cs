/*
 * Offers the welcome screen, built by FirstLoadScene, as a scene that GalleryScene.All finds by
 * reflection.
 */
using Velmorra.App;
using Velmorra.Engine;

namespace Velmorra.Gallery;

static class AppScenes
{
    public static readonly GalleryScene[] Scenes = [new("app/welcome", Welcome) { After = 1.5f, IsScreen = true }];

    static SceneObject Welcome()
    {
        var root = new SceneObject();
        FirstLoadScene.Build(root);
        return root;
    }
}
