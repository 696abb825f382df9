using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>
/// Hides small things on the room's floor while the lobby's buttons or the menu of looks are shown. The things would stick out behind them.
/// </summary>
sealed class FloorAtHome(Skeleton room, Rect looks) : Component, IUpdate
{
    /// <summary>The track of the animation that hides or shows these things. Neither builds nor places that can be tapped use it.</summary>
    const int Track = 99;

    string? played;
    SkeletonData? seen;

    public void Update()
    {
        string wanted = UIManagerLobby.IsLive && UIManagerLobby.Instance.isBuilding && !looks.Active ? "Away" : "Home";
        if (wanted == played && room.Data == seen) return;
        (played, seen) = (wanted, room.Data);
        room.Play(Track, wanted);
    }
}
