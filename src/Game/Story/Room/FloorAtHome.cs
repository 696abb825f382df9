using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Small things on the floor would stick out behind the lobby's buttons, and behind the panel of looks: they are there while those are out.</summary>
sealed class FloorAtHome(Skeleton room, Rect looks) : Component, IUpdate
{
    /// <summary>Neither a build's nor that of something to tap.</summary>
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
