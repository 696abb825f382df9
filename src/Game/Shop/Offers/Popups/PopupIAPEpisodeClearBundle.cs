/*
 * Builds the timed party offer and picks its scenery anew at each opening. OfferPopup handles the
 * product, the price and the purchase, while this class supplies one scene, two confetti cannons
 * and the picture of a finished room.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.Story;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>The offer after a finished room, with a party there as its picture.</summary>
public sealed class PopupIAPEpisodeClearBundle : OfferPopup
{
    public static readonly Template Template = new(nameof(PopupIAPEpisodeClearBundle), static () =>
    {
        // The popup comes first, because Build needs the scene that this instance holds.
        var popup = new PopupIAPEpisodeClearBundle();
        var frame = Build(popup, "Offer_Party_Title", Look.PurpleRibbon, popup.scene);
        frame.Children.Add(ConfettiCannon.At(-330, 72, 0.6f));
        frame.Children.Add(ConfettiCannon.At(330, 108, 0.6f));
        return frame;
    });

    readonly OfferScene scene = new("Offer_Party_Front", "Cheer")
    {
        Behind = { Children = { new Image("Offer_Party_Deco") { Anchors = Anchors.Top, Pivot = new(0.5f, 1) } } },
    };

    protected override InAppID Product => InAppID.EpisodeClearBundle;
    protected override bool IsTimed => true;

    public override void OnPopupOpen()
    {
        base.OnPopupOpen();
        int room = PlayerDataManager.CurrentEpisode;
        // Takes the newest finished room: in room 5 that is 5 once its episode is complete,
        // otherwise 4. Max keeps room 1 from becoming 0.
        scene.Behind.Sprite = RoomPicture.Done(HomeNeeds.Story.IsCheckCompleteEpisode() ? room : Math.Max(1, room - 1));
    }
}
