using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>Gives the reward for a photo whose pieces the player has found on two devices.</summary>
static class JoinedPhotos
{
    public static IEnumerator<Wait>? Open() => AlbumDraw.TakeJoined() is { } photo ? Show(photo) : null;

    static IEnumerator<Wait> Show(AlbumDraw photo) => UIManagerLobby.Instance.ShowRewards(photo.Rewards, reason: Texts.Get("Album_Joined"));
}
