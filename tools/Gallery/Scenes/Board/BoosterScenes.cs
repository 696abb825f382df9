using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Gallery;

/// <summary>The tools of the booster bar at work.</summary>
static class BoosterScenes
{
    public static readonly GalleryScene[] Scenes =
        [.. Enum.GetValues<Booster.Type>().Select(type => new GalleryScene($"booster/{type.ToString().ToLowerInvariant()}", () => Build(type)) { After = 1.9f })];

    static SceneObject Build(Booster.Type type)
    {
        var root = new SceneObject();
        root.Components.Add(new Acting(_ => Use(type)));
        SampleLevel.Build(root, 3, BoardSketch.Record(["?????????", "??22?????", "?????????", ",,,,?????", ",,,,?~~??", "?????????", "111???111"]));
        return root;
    }

    static IEnumerator<Wait> Use(Booster.Type type)
    {
        yield return Wait.Until(() => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);
        yield return Wait.Seconds(0.5f);
        BoardManager.Instance.CreateBooster((4, 3), type);
    }
}
