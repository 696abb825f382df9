using Velmorra.Engine.Randomness;
using Velmorra.Engine.UI;
using Velmorra.Level;

namespace Module_3Match;

/// <summary>Plays the level as it stands in the editor, and goes back to editing it.</summary>
public partial class MaptoolManager
{
    /// <summary>Starts or ends a test play. If the level can't be played, a message says why, and the editor stays open.</summary>
    public void SetActiveInGame(bool isActive)
    {
        if (!isActive) Stop();
        else if (TryConvert(GetGameJsonData()) is { } map) Play(map);
    }

    /// <summary>Starts a test play. Asks about unsaved changes first if a scripted player is to go on to other levels.</summary>
    void OnPlayClicked()
    {
        bool leaves = aiOnOffToggle.IsSelected && !aiTester.IsGoingOn && aiTester.typePlay == AITesterManager.PlayType.AllMapOnce;
        if (leaves) AskFirst(() => SetActiveInGame(true), () => { });
        else SetActiveInGame(true);
    }

    MapData? TryConvert(GameJsonData record)
    {
        try { return record.ConvertToData(); }
        catch (LevelFormatException error)
        {
            Report("The level can't be played yet", error.Message);
            return null;
        }
    }

    void Play(MapData map)
    {
        ShowView(isPlaying: true);
        // The pools still know the pieces of earlier test plays, which were destroyed with their boards.
        ObjectGenerator.Instance.ReleaseUnused();
        var game = InGameManager.Instance;
        if (game is MaptoolTestGame test) test.result.Text = "";
        InGameManager.preboosters = boosterTogglePanel.GetSelectBlocks();
        game.gameMode = mapTypeControl.GetValue() == (int)MapType.Common ? InGameManager.GameMode.MoveLimit : InGameManager.GameMode.TimeLimit;
        bool isTested = aiOnOffToggle.IsSelected;
        if (isTested && aiTester.gameMode == AITesterManager.GameMode.NoLimit) game.gameMode = InGameManager.GameMode.NoLimit;
        map.dynamicBalances.rate = dynamicOnOffToggle.IsSelected ? 1 : 0;
        BoardView.Fit(game.CameraAssistant!, map.size);
        game.InitializeGame(map, seedToggle.IsSelected ? seedControl.GetValue() : CosmeticRandom.Range(int.MinValue, int.MaxValue));
        game.SwapAssistant!.isBoardInitialized = true;
        if (isTested && !aiTester.isPlaying) aiTester.Play(levelControl.GetValue());
    }

    /// <summary>Ends a test play at once, neither won nor lost.</summary>
    void Stop()
    {
        ShowView(isPlaying: false);
        if (InGameManager.IsLive) InGameManager.Instance.state = InGameManager.GameState.Stop;
        aiTester.Stop();
    }

    /// <summary>Disables what changes the level while it is played. The scripted player can still go on to the next level.</summary>
    void Lock(bool isPlaying)
    {
        buttonSave.Interactable = buttonPaste.Interactable = buttonClear.Interactable = levelFields.TakesTouches = !isPlaying;
        levelFields.Alpha = isPlaying ? 0.5f : 1;
        if (isPlaying) TextField.Focused?.EndEdit();
    }

    void ShowView(bool isPlaying)
    {
        mapToolContainer.Active = editPanels.Active = !isPlaying;
        inGameContainer.Active = playPanels.Active = isPlaying;
        Lock(isPlaying);
    }
}
