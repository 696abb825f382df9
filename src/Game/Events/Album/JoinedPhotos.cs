using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>A player on two devices may have found a photo in two halves. Its box comes home with them.</summary>
static class JoinedPhotos
{
    public static IEnumerator<Wait>? Open() => AlbumDraw.TakeJoined() is { } photo ? Show(photo) : null;

    static IEnumerator<Wait> Show(AlbumDraw photo) => UIManagerLobby.Instance.ShowRewards(photo.Rewards, reason: Texts.Get("Album_Joined"));
}
