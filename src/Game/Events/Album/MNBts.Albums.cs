using Velmorra.Data;
using Velmorra.Story;

namespace Velmorra.Events;

/// <summary>The page with all albums shows one of them at a time.</summary>
public sealed partial class MNBts
{
    /// <summary>Another album, which its button tells too.</summary>
    public void SetChapterChange(int episode)
    {
        ChapterBtnCreate(episode);
        ShowAlbum(episode);
    }

    void ShowAlbum(int album)
    {
        currentAlbum = album;
        var photos = SpecDataManager.Instance.GetCollectAlbumListSpec(album);
        foreach (var old in dynamicContent.Content.Children.ToArray()) old.Destroy();
        dynamicContent.Content.Children.Add(new AlbumStartImg(photos));
        for (int i = 0; i < photos.Count; i++) dynamicContent.Content.Children.Add(new BtsSlot(photos[i], isLeft: i % 2 == 0));
        dynamicContent.VerticalPosition = 1;
    }

    void ChapterBtnCreate(int chosen)
    {
        foreach (var old in trCharpterParent.Children.ToArray()) old.Destroy();
        int last = SpecDataManager.Instance.GetAllCollectAlbum()[^1].album;
        for (int album = 1; album <= last; album++)
            trCharpterParent.Children.Add(new BtnChapter(album - 1, album == chosen ? BtnChapter.State.Selected : BtnChapter.State.Open, Choose));

        void Choose(BtnChapter button)
        {
            foreach (var other in trCharpterParent.GetAll<BtnChapter>())
                if (other != button) other.Deselect();
            ShowAlbum(button.idx + 1);
        }
    }
}
