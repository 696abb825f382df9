using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>Draws a piece for a ticket, and shows how it flies to its place in the photo.</summary>
public sealed partial class MNBts
{
    const float ToastHeight = 120, PopSeconds = 0.2f, LookSeconds = 0.3f, FlySeconds = 0.3f,
        GlowSeconds = 0.8f, BeforeFeast = 1.2f, FeastSeconds = 1.5f, ConfettiSeconds = 4;

    /// <summary>
    /// The rewards of a draw that haven't flown to the lobby's counters yet. The player owns them, but the counters don't show them.
    /// </summary>
    readonly HeldRewards held = new();

    /// <summary>Whether the animation of a draw is running.</summary>
    internal bool isOnClick { get; private set; }

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    public void OnClickGacha()
    {
        if (isOnClick || PlayerDataManager.CurrentPhoto is not { } photo) return;
        if (PlayerDataManager.GetItemCount(ItemType.photo_album_ticket) <= 0)
        {
            UIManagerLobby.Say("Album_Button_Draw_Floating", ToastHeight);
            return;
        }
        // The player may have been looking at an older photo.
        if (shown != photo) SetImage(photo);
        var draw = AlbumDraw.Take();
        held.Hold(draw.Rewards);
        isOnClick = true;
        Lobby.SetEventSystem(false);
        // The animation runs on the lobby, so that it goes on whatever happens to this page.
        Lobby.Run(Show(draw));
    }

    IEnumerator<Wait> Show(AlbumDraw draw)
    {
        Audio.Play(draw.IsNew ? "ep_photo_album_collect" : "ep_photo_album_collect_overlap");
        yield return Lobby.Run(GetPiece(draw));
        if (draw.IsLast) yield return Lobby.Run(SetCompleteAnim(draw));
        else if (!draw.IsNew) yield return Lobby.Run(GetOverlapHeart(draw));
        isOnClick = false;
        SetOffline();
        Lobby.SetEventSystem(true);
    }

    /// <summary>Shows the drawn piece: it pops up, can be looked at, and flies to its place in the photo.</summary>
    IEnumerator<Wait> GetPiece(AlbumDraw draw)
    {
        var photo = draw.Photo;
        var piece = new Image(PhotoCut.Piece(photo, draw.Piece)) { Scale = default };
        var place = PhotoCut.Place(photo.max_piece_count, draw.Piece);
        objPhoto.Photo.Children.Add(piece);
        piece.ScaleTo(1.5f, PopSeconds).With(Ease.OutBack);
        yield return Wait.Seconds(PopSeconds + LookSeconds);
        piece.MoveAnchoredTo(place, FlySeconds).With(Ease.InCubic);
        piece.ScaleTo(1, FlySeconds).With(Ease.InCubic);
        yield return Wait.Seconds(FlySeconds);
        piece.Destroy();
        SetImage(photo);
        // The box stays in view, since it is about to be opened.
        if (draw.IsLast) ShowBox(true);
        var glow = new Image(PhotoCut.Card(photo.max_piece_count, draw.Piece)) { AnchoredPosition = place, Effect = Effect.Solid, EffectAmount = 1 };
        objPhoto.Photo.Children.Add(glow);
        glow.FadeTo(0, GlowSeconds).OnDone(() => glow.Destroy());
    }

    /// <summary>
    /// Shows the time with unlimited lives that a piece found twice brings. The next ticket can be used while this reward flies to the home
    /// page.
    /// </summary>
    IEnumerator<Wait> GetOverlapHeart(AlbumDraw draw)
    {
        Audio.Play("life_appear_refill");
        Lobby.SetEventSystem(true);
        var popup = Lobby.SetRewardPopup(null, held.CatchUp, static () => Audio.Play("life_collect"), draw.Rewards,
            new() { isGetItemLobby = false, isMutiReward = true, trEndPos = Lobby.HomeTab });
        popup.Explain(Texts.Get("Album_Twice"));
        yield return Wait.Until(() => !popup.Object.IsRunning);
        held.CatchUp();
    }

    IEnumerator<Wait> SetCompleteAnim(AlbumDraw draw)
    {
        yield return Wait.Seconds(BeforeFeast);
        Audio.Play("ep_photo_album_complete");
        clearObj.Active = true;
        clearObj.PopIn(0.3f, 0.4f);
        var confetti = new Rect { Children = { ConfettiCannon.At(-300, 70, 0), ConfettiCannon.At(300, 110, 0.1f) } };
        objAlbum[LastPage].Children.Add(confetti);
        confetti.Destroy(ConfettiSeconds);
        yield return Wait.Seconds(FeastSeconds);
        clearObj.Active = false;
        ShowBox(false);
        bool isOpened = false;
        Lobby.ShowBox(draw.Rewards, ItemGetTween.FromScreen(btnBox.ToScreen(default)), () => isOpened = true, held, new() { trEndPos = Lobby.HomeTab });
        yield return Wait.Until(() => isOpened || !PopupManager.Instance.IsOpendedPopup() && Lobby.HasInput);
        held.CatchUp();
        OpenNextPopup(draw.Photo);
    }

    static void OpenNextPopup(SpecCollectAlbum complete)
    {
        if (PlayerDataManager.CurrentPhoto is { } next && next != complete)
            ((PopupPhotoAlbumUnlock)PopupManager.Instance.Open(E_Popup.PopupPhotoAlbumUnlock)).SetImage(next);
    }
}
