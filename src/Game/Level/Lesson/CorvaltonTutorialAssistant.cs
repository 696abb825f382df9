using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>The lessons of a level, with the girl's words: taught moves, the goals, and boosters that are free the first time.</summary>
sealed class CorvaltonTutorialAssistant : TutorialAssistant
{
    /// <summary>The preference that holds the last level whose lesson was finished: another try begins without it.</summary>
    const string LearnedKey = "LearnedLevel";

    const int DarkOrder = 50, WordsOrder = 60;

    /// <summary>Where the goals stand in the display above the board, from its middle.</summary>
    internal const float GoalsAt = -146;

    readonly Spotlight dark = new();
    TutorialBox panel = null!;
    IngameBoosterButton? boosterBtn;

    internal BoosterEnabler boosterEnabler = null!;
    internal Rect goalObj = null!, titleObj = null!, boosterRow = null!;

    /// <summary>Makes what lies over the level's display during a lesson: the dark cover, and the panel with the girl's words.</summary>
    public IEnumerable<Rect> Build() =>
        [dark, panel = new() { Anchors = Anchors.Bottom, Active = false, Components = { new Canvas { SortingOrder = WordsOrder } } }];

    static int Level => CorvaltonIngameManager.Current!.outGameLevel;

    public override void Initialize(List<TutorialInfo> infos)
    {
        base.Initialize(Preferences.GetInt(LearnedKey) == Level ? [] : infos);
        InGameManager.Instance.AddCustomEvent("useIngameBooster", _ => { if (CurrentTutorial != null) Hide(); });
    }

    public override void Show() => Run(ShowOnceOpen());

    /// <summary>Shows the current step. The first one waits until the board can be played.</summary>
    IEnumerator<Wait> ShowOnceOpen()
    {
        var taught = CurrentTutorial;
        yield return Wait.Until(() => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);
        if (taught == CurrentTutorial && taught != null) Teach(taught);
    }

    void Teach(TutorialInfo step)
    {
        if (step.ShownBooster is { } booster) ShowBoosterButton(booster);
        else
        {
            base.Show();
            if (step.text == "Goal") ShowGoalPanel();
        }
        if (step.text is { } text) ShowTextPanel(step, text);
    }

    void ShowTextPanel(TutorialInfo step, string text)
    {
        panel.GoOnTerm = step.type == TutorialInfo.MoveType.X && step.ShownBooster == null ? TutorialBox.GoOn : null;
        panel.Teach(text, step.yAnchor);
        panel.PopIn(0.6f, 0.3f);
    }

    void ShowGoalPanel()
    {
        // The board has a dark cover of its own, which isn't needed below this one.
        if (tutorialObject != null) tutorialObject.Active = false;
        dark.Show(DarkOrder, goalObj, titleObj);
        dark.Point(goalObj, new(GoalsAt, -140), 0);
    }

    /// <summary>Shows a copy of a booster's button above the dark cover. The copy is free and ready, whatever the player owns.</summary>
    void ShowBoosterButton(Booster.Type type)
    {
        var button = boosterRow.Children.OfType<IngameBoosterButton>().ElementAt((int)type);
        boosterBtn = new(type, boosterEnabler) { X = button.X, Y = button.Y };
        boosterRow.Children.Add(boosterBtn);
        boosterBtn.InitForTutorial();
        boosterBtn.SetLayer(Layers.Interface);
        dark.Show(DarkOrder, boosterBtn);
        dark.Point(boosterBtn, new(0, 130), 180);
    }

    /// <summary>
    /// Hides the lesson after the player has pressed its copy of a booster's button. The shuffle needs a second press, so that lesson isn't
    /// over yet.
    /// </summary>
    public void OnBoosterChosen(Booster.Type type)
    {
        if (type == Booster.Type.Shuffler) HideTemporary();
        else Hide();
    }

    /// <summary>Hides the lesson, but doesn't end its current step.</summary>
    public void HideTemporary()
    {
        dark.Hide();
        panel.Active = false;
        boosterBtn?.Destroy();
        boosterBtn = null;
    }

    /// <summary>Makes the panel with the girl's words throb when the player touches another cell than the taught ones.</summary>
    public void OnTouched(SlotObject slot)
    {
        if (!panel.Active || slots.Count == 0 || slots.Contains(slot)) return;
        panel.PopIn(1.08f, 0.4f);
    }

    public override void Hide()
    {
        HideTemporary();
        base.Hide();
        if (IsActive) return;
        Preferences.SetInt(LearnedKey, Level);
        Preferences.FlushInBackground();
    }
}
