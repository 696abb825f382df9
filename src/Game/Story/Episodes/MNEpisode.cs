using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>The lobby's page of all episodes: a card for each, a chapter at a time. Its other tab is the photo album.</summary>
public sealed class MNEpisode : SceneSingleton<MNEpisode>, ILeagueLook
{
    /// <summary>How much of the page the lobby's bars and the tabs cover, at the top and at the bottom.</summary>
    internal const float Top = 200, Bottom = 132;

    /// <summary>The height of the strip with the chapter's name, above the cards.</summary>
    const float Header = 96;

    const float AboveCard = 12;
    const string AlbumKey = "InitAlbumTutorial";

    readonly List<AreaSlot> episodeChapterList = [];
    readonly LeagueSlot objLeague = new();
    readonly ScrollView scroll = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, Bottom, 0, Top + Header), Behind = Look.Page };
    readonly TitleRibbon header = new(Look.PinkRibbon, 430) { CatchesTouches = false };
    readonly Button[] btnArrow;
    readonly PageTabs tabs;
    readonly Rect[] pnArea = [new() { Anchors = Anchors.Fill }, new() { Anchors = Anchors.Fill }];
    int currentChapter;

    public MNEpisode()
    {
        btnArrow = [Arrow(-1, -290, 180), Arrow(1, 290, 0)];
        tabs = new(OnClickTab, "Lobby_Episodes_Tab", "Album_Tab");
    }

    /// <summary>0 for the rooms, 1 for the photo album.</summary>
    public int currentTab { get; private set; }

    /// <summary>Whether the player was once led to the photo album. From then on, the page opens on the album's tab.</summary>
    public static bool HasSeenAlbum
    {
        get => Preferences.GetBool(AlbumKey);
        set
        {
            Preferences.SetBool(AlbumKey, value);
            Preferences.FlushInBackground();
        }
    }

    public static SceneObject Build()
    {
        var page = new MNEpisode();
        page.scroll.Content.Components.Add(new VerticalLayout { Spacing = 26, FitsHeight = true, Padding = new(0, 30, 0, 16) });
        page.scroll.Content.Children.Add(page.objLeague);
        page.pnArea[0].Children.Add(page.scroll);
        page.pnArea[0].Children.Add(new Rect(0, Header)
        {
            Anchors = Anchors.TopEdge, Y = -Top - Header / 2,
            Children = { page.header, page.btnArrow },
        });
        page.pnArea[1].Children.Add(HomeNeeds.BuildAlbum());
        return new Rect
        {
            Anchors = Anchors.Fill, Components = { page },
            Children =
            {
                WaitingPage.Background(),
                page.pnArea, page.tabs,
            },
        };
    }

    /// <summary>Prepares the page of episodes and albums each time the lobby opens.</summary>
    public void Init()
    {
        ClearEpisode();
        OnClickTab(HasSeenAlbum || PlayerDataManager.GetItemCount(ItemType.photo_album_ticket) > 0 ? 1 : 0);
    }

    public void OnClickTab(int idx)
    {
        currentTab = idx;
        tabs.Select(idx);
        for (int i = 0; i < pnArea.Length; i++) pnArea[i].Active = i == idx;
        if (idx == 0) ScrollToPlace();
    }

    static int MaxChapter => SpecDataManager.Instance.GetEpisodeSpec(PlayerDataManager.maxEpisode)?.chapter ?? 1;

    /// <summary>Updates the card of an episode after a build. Does nothing while there is no lobby.</summary>
    public static void Refresh(int episode)
    {
        if (!IsLive) return;
        Instance.episodeChapterList.Find(card => card.episode == episode)?.UpdateSlotSld();
        Instance.ScrollToPlace();
    }

    /// <summary>Shows the chapter that the player's episode belongs to.</summary>
    public void ClearEpisode()
    {
        currentChapter = 0;
        SetChapterChange(SpecDataManager.Instance.GetEpisodeSpec(PlayerDataManager.CurrentEpisode)?.chapter ?? 1);
    }

    public void SetChapterChange(int chapter)
    {
        if (chapter < 1 || chapter > MaxChapter || chapter == currentChapter) return;
        currentChapter = chapter;
        btnArrow[0].Active = chapter > 1;
        btnArrow[1].Active = chapter < MaxChapter;
        header.Title.With("chapter", chapter.ToString(CultureInfo.InvariantCulture)).Term = "Lobby_Episodes_Chapter";
        CreateChapter();
    }

    void CreateChapter()
    {
        var episodes = SpecDataManager.Instance.GetEpisodeListSpec(currentChapter).FindAll(row => row.id <= PlayerDataManager.maxEpisode);
        for (int i = episodeChapterList.Count; i < episodes.Count; i++)
        {
            episodeChapterList.Add(new());
            scroll.Content.Children.Add(episodeChapterList[i]);
        }
        objLeague.SiblingIndex = int.MaxValue;
        for (int i = 0; i < episodeChapterList.Count; i++)
        {
            episodeChapterList[i].Active = i < episodes.Count;
            if (i < episodes.Count) episodeChapterList[i].Init(episodes[i].id);
        }
        ScrollToPlace();
    }

    void ILeagueLook.Refresh(bool isInLeague) => ScrollToPlace();

    /// <summary>Scrolls the card of the player's episode to the top, or that of the league once the player is in it.</summary>
    void ScrollToPlace()
    {
        if (PlayerDataManager.IsLeagueEnter()) UIManagerLobby.ScrollChange(scroll, objLeague);
        else if (episodeChapterList.Find(card => card.Active && card.episode == PlayerDataManager.CurrentEpisode) is { } card)
            UIManagerLobby.ScrollChange(scroll, card, AboveCard);
        else scroll.VerticalPosition = 1;
    }

    Button Arrow(int step, float x, float turn) =>
        new(Look.Blue, 76, 78) { Icon = "Icon_Arrow", IconTurn = turn, X = x, Clicked = () => SetChapterChange(currentChapter + step) };
}
