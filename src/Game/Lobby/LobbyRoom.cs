using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>The room of the current episode, with all that is built in it.</summary>
static class LobbyRoom
{
    const int Props = 10;

    public static Rect Build()
    {
        var room = new Skeleton("Den") { Name = "Room", InCanvas = true, Skin = new("built") };
        for (int prop = 1; prop <= Props; prop++)
            if (room.Data?.FindSkin($"LV0{prop}_01") is { } skin) room.Skin!.Add(skin);
        room.Play(0, "BE", loop: true);
        return new() { Name = "RoomFrame", Anchors = Anchors.Fill, Children = { room } };
    }
}
