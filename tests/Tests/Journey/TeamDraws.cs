using Velmorra.Engine.UI;

namespace Velmorra.Tests.Journey;

/// <summary>
/// How much the team's buttons attract the <see cref="Wanderer"/>: more than most others, so that they are pressed often enough.
/// </summary>
static class TeamDraws
{
    static readonly (string End, double Draw)[] draws =
    [
        ("Lobby_Tab_Team", 3), ("Team_Tab_Create", 4), ("/View/TextField", 4), ("/View/Found", 8), ("Team_View", 2),
        ("Team_Members", 2), ("/Edit", 8), ("GuildInfoSlot/Button", 3), ("Team_Bubble_CoLeader", 5), ("Team_Bubble_Member", 5), ("Team_Bubble_Remove", 3),
        ("Team_Ask", 4), ("Team_Help", 8), ("Team_Gift_Take", 8), ("/Accept", 8), ("/Refuse", 3),
        ("Team_Join", 5), ("Team_Knock", 5), ("Team_Heart_Take", 8), ("/Leave", 3), ("Buttons/Team_Leave", 4),
    ];

    /// <summary>How likely a button is to be tapped, compared to 1 for most others.</summary>
    public static double Of(Target target) => IsNeighbours(target) ? 12 : Of(target.Path);

    static bool IsNeighbours(Target target) =>
        target.Path.EndsWith("Team_View", StringComparison.Ordinal)
            && target.Thing.Parent!.GetAll<Label>().Exists(static label => label.Text.StartsWith(Neighbour.Team, StringComparison.Ordinal));

    static double Of(string path) => draws.Where(draw => path.EndsWith(draw.End, StringComparison.Ordinal)).Select(static draw => draw.Draw).FirstOrDefault(1);
}
