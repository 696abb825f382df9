using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The photo album on the episodes page: a page with the photo that is being collected, and one with all albums.</summary>
public sealed partial class MNBts : SceneSingleton<MNBts>, IStart
{
    const int OverPage = 3, LastPage = 1;
    const float BarBesideBox = -60;

    /// <summary>The badge on the page's tab, with the number of tickets.</summary>
    readonly TabBadge waiting = new();
    SpecCollectAlbum? shown;
    int currentAlbum;

    /// <summary>Whether the album can't be shown: the device is offline, or the server hasn't sent the player's photos yet.</summary>
    internal static bool IsOffline => PlayerDataManager.AlbumList == null || IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline;

    public void Start()
    {
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.ItemChanged, SetTextTicket);
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.AlbumChanged, Init);
        IRVManager.Instance.AddOnNetworkStateChangeFunction(FollowNetwork);
        waiting.HangOn(ScrollManager.Episodes);
        Init();
    }

    protected override void OnDestroy()
    {
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.ItemChanged, SetTextTicket);
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.AlbumChanged, Init);
        if (IRVManager.IsLive) IRVManager.Instance.RemoveOnNetworkStateChangeFunction(FollowNetwork);
        base.OnDestroy();
    }

    /// <summary>Shows the photo that is being collected. Also called after a login, which may bring other photos.</summary>
    public void Init()
    {
        SetOffline();
        SetTextTicket();
        if (isOnClick || PlayerDataManager.AlbumList == null || PlayerDataManager.CurrentPhoto is not { } photo) return;
        SetImage(photo);
        // The page with all albums needs an update only while it is open. Opening the page updates it anyway.
        if (objAlbum[0].Active) SetChapterChange(photo.album);
    }

    public void SetOffline()
    {
        online.Active = !IsOffline;
        offline.Active = IsOffline;
    }

    /// <summary>Shows or hides the album when the connection changes, but not while a new piece is being shown.</summary>
    void FollowNetwork(NetReachabilityStatus status)
    {
        if (!isOnClick) SetOffline();
    }

    public void SetTextTicket()
    {
        long tickets = PlayerDataManager.GetItemCount(ItemType.photo_album_ticket);
        txtTicekCnt.Text = tickets.ToString(CultureInfo.InvariantCulture);
        // The grey button still takes taps: it then tells the player how to get tickets.
        btnGacha.Skin = tickets > 0 ? Look.Green : Look.Grey;
        waiting.Show(tickets);
    }

    /// <summary>Shows a photo on its own page.</summary>
    public void ChangeAlbum(SpecCollectAlbum photo)
    {
        SetImage(photo);
        OnClickAlbum(LastPage);
    }

    public void OnClickExit() => OnClickAlbum(LastPage);

    /// <param name="idx">0 for all albums, 1 for the photo.</param>
    public void OnClickAlbum(int idx)
    {
        DoubleClick.Expect();
        for (int i = 0; i < objAlbum.Length; i++) objAlbum[i].Active = i == idx;
        if (idx != LastPage && shown != null) SetChapterChange(shown.album);
        else currentAlbum = PlayerDataManager.CurrentPhoto?.album ?? 1;
        AppEventManager.SendAppEventPopupOpen(string.Create(CultureInfo.InvariantCulture, $"album{currentAlbum}_{idx}"),
            PopupManager.Instance.TryGetPreviousPopup(out var below) ? below!.PopupName : "ingame");
    }

    public void OnClickOpen() => PopupManager.Instance.Open(E_Popup.PopupPhotoAlbumInfo);

    /// <summary>
    /// Turns from a complete photo to the one that is being collected. The button that uses a ticket appears a moment later, so that a
    /// double click doesn't press it.
    /// </summary>
    void OnClickNext()
    {
        SetImage(PlayerDataManager.CurrentPhoto!);
        btnGacha.PopIn(0, 0.3f).After(0.5f);
    }

    void SetImage(SpecCollectAlbum photo)
    {
        shown = photo;
        int[] found = AlbumLook.Found(photo);
        objPhoto.Show(photo, found);
        title.Title.Term = photo.title_name ?? "";
        ShowProgress(photo, found.Length);
    }

    void ShowProgress(SpecCollectAlbum photo, int found)
    {
        bool isComplete = found >= photo.max_piece_count, isLast = isComplete && photo == PlayerDataManager.CurrentPhoto;
        sldPhoto.Show(Math.Min(found, photo.max_piece_count), photo.max_piece_count);
        objComplete.Active = isComplete;
        txtData.Text = isComplete ? AlbumLook.Signature(PlayerDataManager.GetPhoto(photo)?.completed_date) : "";
        txtDesc.Term = isLast ? "Album_Desc_End" : isComplete ? "Album_Desc_Complete" : "Album_Desc";
        btnGacha.Label.Term = isLast ? "Album_Button_End" : "Album_Button_Draw";
        btnNext.Active = isComplete && !isLast;
        draw.Active = !btnNext.Active;
        ShowBox(!isComplete);
        imgBox.Show(MNRes.GetRewardBoxSprite(SpecDataManager.Instance.GetRewardBox(photo.reward_group_id).FirstOrDefault()?.grade ?? 1));
        objBox.Active = false;
    }

    /// <summary>
    /// Shows or hides the photo's reward box at the end of the progress bar. The box is shown until the player has opened it.
    /// </summary>
    void ShowBox(bool isThere)
    {
        btnBox.Active = isThere;
        sldPhoto.X = isThere ? BarBesideBox : 0;
    }

    /// <summary>Shows a bubble with the contents of the photo's reward box.</summary>
    public void SetBox()
    {
        objBox.Init(SpecDataManager.Instance.GetRewardBox(shown!.reward_group_id), "");
        objBox.SetAnchor(RewardBubble.Type.Right);
        objBox.AnchoredPosition = btnBox.AnchoredPosition + new System.Numerics.Vector2(-0.35f * objBox.Width, 60 + objBox.Height / 2);
    }

    // Nothing in the game calls this yet.

    /// <summary>Hides the message about the missing connection, until the connection changes.</summary>
    public void ActiveFalse() => offline.Active = false;
}
