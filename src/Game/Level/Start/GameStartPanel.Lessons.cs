using Velmorra.Data;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>The lessons of the start popup: how to begin the first level, the boosters, and the gifts of a winning streak.</summary>
public sealed partial class GameStartPanel
{
    const string GiftKey = "GiftTutorial", PreBoosterKey = "PreBoosetTutorial";
    const float LeastSeconds = 0.5f;

    readonly Spotlight pnTutorial = new();

    /// <summary>The sorting order of a lesson's dark cover, which lies above the popup.</summary>
    int DarkOrder => popup.GetSortingOrder() + 4;

    void MakeLessons() => Children.Add(pnTutorial);

    void BeginLessons()
    {
        pnTutorial.Hide();
        if (IsGiftLessonDue && pobbleGiftUI.Active)
        {
            pnTutorial.Show(DarkOrder, pobbleGiftUI, pobbleGiftBtn);
            pnTutorial.Point(pobbleGiftBtn, new(0, -96), 0);
            pnTutorial.Say("Tutorial_Gift", -60);
        }
        else if (isLevelTutorial()) SetLevelTutorial();
        else if (IsBoosterLessonDue)
        {
            pnTutorial.Show(DarkOrder, imgPnPreBooset);
            pnTutorial.Say("Tutorial_PreBooster", -262, TutorialBox.GoOn);
            popup.Run(EndPreBoosetTutotialRutine());
        }
    }

    static bool IsGiftLessonDue => Preferences.GetInt(GiftKey) == 0 && PlayerDataManager.Level == OptionDataManager.PobbleGiftStartLevel;

    static bool IsBoosterLessonDue => Preferences.GetInt(PreBoosterKey) == 0
        && PlayerDataManager.Level == PlayerDataManager.GetLevelLimitClearItem(ItemType.PreBoosterHBomb);

    /// <summary>
    /// Whether this is the first level. At the second level this also ends the lobby's lesson, which has led the player here.
    /// </summary>
    static bool isLevelTutorial()
    {
        if (PlayerDataManager.Level == 2) LevelNeeds.Lobby.EndTutorial();
        return PlayerDataManager.Level == 1;
    }

    void SetLevelTutorial()
    {
        if (!LevelNeeds.Lobby.IsOpen || PlayerDataManager.isLevelTutorial) return;
        LevelNeeds.Lobby.EndTutorial();
        pnTutorial.Show(DarkOrder, startBtn, missionPanel);
        pnTutorial.Point(startBtn, new(0, 130), 180);
        pnTutorial.Say("Tutorial_Lobby_Main_2", 496);
    }

    void LeveclEndTutorial() => pnTutorial.Hide();

    /// <summary>Ends the lesson about boosters at the next tap, but not at the one that opened the popup.</summary>
    IEnumerator<Engine.Wait> EndPreBoosetTutotialRutine()
    {
        yield return Engine.Wait.UnscaledSeconds(LeastSeconds);
        yield return Engine.Wait.Until(static () => Pointer.WentDown());
        End(PreBoosterKey);
    }

    /// <summary>Opens the popup that explains the gifts of a winning streak.</summary>
    public void OnPobbleInfoOpen()
    {
        if (IsGiftLessonDue) End(GiftKey);
        ((PopupPobbleGiftInfo)PopupManager.Instance.Open(E_Popup.PopupPobbleGiftInfo)).Init(null);
    }

    void End(string lesson)
    {
        Preferences.SetInt(lesson, 1);
        Preferences.FlushInBackground();
        pnTutorial.Hide(opensPopup: lesson == GiftKey);
    }
}
