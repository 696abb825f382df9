using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Story;

namespace Velmorra.Events;

/// <summary>
/// The page with all albums shows one album at a time. The player chooses it from a drop-down list or with the album's button.
/// </summary>
public sealed partial class MNBts
{
    static int maxChapterCnt => SpecDataManager.Instance.GetAllCollectAlbum() is [.., var last] ? last.album : 0;

    /// <summary>Shows another album, and marks it as the chosen one in the drop-down list and on the buttons.</summary>
    public void SetChapterChange(int episode)
    {
        if (episode < 1 || episode > maxChapterCnt) return;
        ChapterBtnCreate(episode);
        ShowAlbum(episode);
    }

    void ShowAlbum(int album)
    {
        currentAlbum = album;
        SetDropItem();
        var photos = SpecDataManager.Instance.GetCollectAlbumListSpec(album);
        foreach (var old in dynamicContent.Content.Children.ToArray()) old.Destroy();
        dynamicContent.Content.Children.Add(new AlbumStartImg(photos));
        for (int i = 0; i < photos.Count; i++) dynamicContent.Content.Children.Add(new BtsSlot(photos[i], isLeft: i % 2 == 0));
        dynamicContent.VerticalPosition = 1;
    }

    void SetDropItem() => dropDown.SetOptions(Enumerable.Range(1, maxChapterCnt).Select(static album =>
        Texts.Get("Album_Button_All").Replace("{album}", album.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal)), currentAlbum - 1);

    public void DropDownItemeSelect(DropDown dropdown) => SetChapterChange(dropdown.Selected + 1);

    void ChapterBtnCreate(int chosen)
    {
        foreach (var old in trCharpterParent.Children.ToArray()) old.Destroy();
        for (int album = 1; album <= maxChapterCnt; album++)
            trCharpterParent.Children.Add(new BtnChapter(album - 1, album == chosen ? BtnChapter.State.Selected : BtnChapter.State.Open, Choose));

        void Choose(BtnChapter button)
        {
            foreach (var other in trCharpterParent.GetAll<BtnChapter>())
                if (other != button) other.Deselect();
            ShowAlbum(button.idx + 1);
        }
    }
}
