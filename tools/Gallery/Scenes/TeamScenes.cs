using Velmorra.Engine;
using Velmorra.Teams;

namespace Velmorra.Gallery;

/// <summary>What teams show: forms, lists and popups.</summary>
static class TeamScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("teams/rules", Rules),
    ];

    static SceneObject Rules() => UIPage.Page("Rules", new TeamRules());
}
