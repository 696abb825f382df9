using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>The room of the current episode, with all that is built in it and the girl who lives there.</summary>
static class LobbyRoom
{
    public static readonly string[] Skeletons = ["Den", "Girl"];

    const int Props = 10;

    /// <summary>What the bars hide at its foot.</summary>
    const float Raised = 80;

    public static Rect Build()
    {
        var room = new Skeleton("Den") { Name = "Room", InCanvas = true, Skin = new("built"), Y = Raised };
        for (int prop = 1; prop <= Props; prop++)
            if (room.Data?.FindSkin($"LV0{prop}_01") is { } skin) room.Skin!.Add(skin);
        room.Play(0, "BE", loop: true);
        var girl = new Skeleton("Girl") { Name = "Girl", InCanvas = true, X = 0, Y = -152, Scale = new(1.05f) };
        girl.Play(0, "Idle", loop: true);
        return new() { Name = "RoomFrame", Anchors = Anchors.Fill, Components = { new GirlMoods(girl) }, Children = { room, girl } };
    }

    /// <summary>She looks around, and every now and then something pleases her.</summary>
    sealed class GirlMoods(Skeleton girl) : Component, IStart
    {
        static readonly string[] moods = ["Calm", "Happy", "Calm", "Cheer"];

        public void Start() => Run(Change());

        IEnumerator<Wait> Change()
        {
            for (int i = 0; ; i = (i + 1) % moods.Length)
            {
                girl.Play(1, moods[i]);
                yield return Wait.Seconds(5.5f);
            }
        }
    }
}
