using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>A new player is led by the hand: into the first level, to the first job of the room, and past the first levels if they like.</summary>
public sealed partial class UIManagerLobby
{
    const string DialogKey = "InitDialog", BuildKey = "InitTutorial", SkipKey = "InitTutorialSkip";
    const int DarkOrder = 40;

    /// <summary>The height of the girl's words: beside the thing that they explain, or so high that a new build stays in view.</summary>
    const float Beside = -40, OverTheRoom = 345;

    internal readonly Spotlight pnTutorial = new();

    /// <summary>True after the player has skipped the first levels, until the lesson about teams has been shown.</summary>
    public bool isSkipTutorial { get; internal set; }

    static bool IsFirstEpisode => PlayerDataManager.CurrentEpisode == 1;

    /// <summary>Begins the story or the lesson that a new player needs next. Called when the lobby has shown everything else.</summary>
    void InitDialog()
    {
        int records = PlayerDataManager.GetEpisodeListData().Count;
        bool hasSeenDialog = Preferences.GetBool(DialogKey);
        if (!IsFirstEpisode || isGetStar) return;
        if (records == 1 && PlayerDataManager.Level == 1)
        {
            if (ABTest.DialogTest.IsABTestRunning() || hasSeenDialog || HomeSteps.OpeningDialog() is not { } dialog) StartTutorial();
            else Run(BeginStory(dialog));
        }
        else if (records is 1 or 2 && (PlayerDataManager.Star > 0 || PlayerDataManager.Level > 2)) SetTutorial_1();
        else if (records is 1 or 2 && hasSeenDialog) SetLevelTutorial();
    }

    IEnumerator<Wait> BeginStory(IEnumerator<Wait> dialog)
    {
        yield return Run(dialog);
        StartTutorial();
    }

    void StartTutorial()
    {
        Time.Scale = 1;
        Preferences.SetBool(DialogKey, true);
        Preferences.FlushInBackground();
        if (PlayerDataManager.Level == 1 && PlayerDataManager.CanPlayLevel()) LevelBtnTutorial();
    }

    /// <summary>Points at the play button.</summary>
    void LevelBtnTutorial()
    {
        if (PlayerDataManager.isLevelTutorial) return;
        if (PlayerDataManager.Level == 1) Teach(btnStart, "Tutorial_Lobby_Main_1");
        else Teach(btnStart, "Tutorial_Lobby_Main_5", height: OverTheRoom);
    }

    /// <summary>Teaches the player to spend the first star on a job.</summary>
    public void SetTutorial_1()
    {
        if (!IsFirstEpisode) return;
        isStartTutorial = false;
        if (PlayerDataManager.Level != 2) return;
        if (!HasFirstJob) SetLevelTutorial();
        else
        {
            Preferences.SetBool(BuildKey, true);
            Teach(btnBuild, "Tutorial_Lobby_Main_3");
        }
    }

    /// <summary>Whether the player has the stars for a job.</summary>
    static bool HasFirstJob => HomeNeeds.Story.CheckNoti() > 0;

    /// <summary>Continues after the first job. Offers once to skip the first levels, otherwise points at the play button.</summary>
    public void SetLevelTutorial()
    {
        if (!IsFirstEpisode) return;
        if (ABTest.SkipLevel.IsABTestRunning() || PlayerDataManager.is_ftue_skip == 1 || Preferences.GetBool(SkipKey)) SetLevelTutorial_2();
        else if (PlayerDataManager.Level == 2) PopupManager.Instance.Open(E_Popup.PopupSkipLevel, RefuseSkip);
    }

    void RefuseSkip()
    {
        Preferences.SetBool(SkipKey, true);
        Preferences.FlushInBackground();
        SetLevelTutorial_2();
    }

    void SetLevelTutorial_2()
    {
        if (PlayerDataManager.CanPlayLevel()) LevelBtnTutorial();
    }

    /// <summary>
    /// Darkens the home page except for one target, and says what to do with it. Nothing else can be
    /// touched until <see cref="EndTutorial"/>.
    /// </summary>
    internal void Teach(Rect target, string words, Vector2? arrow = null, float turn = 180, float height = Beside)
    {
        // The player may be on another page, and couldn't turn back during the lesson.
        mnScroll.Return();
        PointAt(target, words, arrow ?? new(0, 140), turn, height);
    }

    /// <summary>Like <see cref="Teach"/>, but on whatever page is open.</summary>
    internal void PointAt(Rect target, string? words, Vector2 arrow, float turn, float height = Beside)
    {
        isStartTutorial = true;
        pnTutorial.Show(DarkOrder, target);
        pnTutorial.Point(target, arrow, turn);
        if (words != null) pnTutorial.Say(words, height);
    }

    /// <summary>Ends a lesson. Called by the popup or page to which the lesson has led the player.</summary>
    public void EndTutorial()
    {
        if (PlayerDataManager.Level >= 2) isStartTutorial = false;
        pnTutorial.Hide();
    }
}
