using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Events;

/// <summary>
/// The league's ballroom, as the lobby's background. The picture slowly grows and shrinks until the player has won the first tiara.
/// </summary>
sealed class Ballroom : Rect, ILeagueLook
{
    const float Near = 1.1f;

    static readonly Clip[] clips = [new("Invite", 8, loop: true) { Scale("Picture", (0, 1), (4, Near, Ease.InOutSine), (8, 1, Ease.InOutSine)) }];

    readonly Image picture = new() { Name = "Picture" };
    readonly Animator invite = new(clips);

    public Ballroom()
    {
        Name = "Ballroom";
        Anchors = Anchors.Fill;
        Active = false;
        Components.Add(invite);
        Children.Add(picture);
        if (PlayerDataManager.IsLeagueEnterable()) LoadPicture();
    }

    public void Refresh(bool isInLeague)
    {
        Active = isInLeague;
        if (isInLeague) LoadPicture();
        invite.IsOn = PlayerDataManager.leagueEventData is not { tiara: > 0 };
        if (!invite.IsOn) picture.Scale = new(Near);
    }

    /// <summary>Loads the picture of the ballroom. This waits until it is needed, since most players never see it.</summary>
    void LoadPicture()
    {
        picture.Show("Room_Ballroom");
        picture.UseNativeSize();
    }
}
