using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;

namespace Velmorra.Level;

/// <summary>Runs a level against the clock. The caller sets the level, and what happens after its end.</summary>
public sealed class TimeLimitIngameManager : InGameManager, IStart
{
    static TimeLimitIngameManager() => GameLoop.OnReset(static () =>
    {
        gameStartMapData = null;
        OnGameClearAction = OnGameOverAction = null;
    });

    public static GameJsonData? gameStartMapData;
    public static Action? OnGameClearAction, OnGameOverAction;

    public TimeLimitIngameManager() => gameMode = GameMode.TimeLimit;

    /// <summary>The picture behind the board.</summary>
    internal SpriteRenderer? imgBg;

    public void Start()
    {
        SetBgImage();
        OnGameStart();
    }

    /// <summary>Shows the latest picture of the player's room, which may be newer than the scene.</summary>
    public void SetBgImage()
    {
        if (imgBg != null) (imgBg.Sprite, imgBg.Size) = LevelRoom.Of(1);
    }

    public override void OnGameStart()
    {
        base.OnGameStart();
        if (gameStartMapData?.ConvertToData() is not { } map) return;
        BoardView.Fit(CameraAssistant!, map.size);
        InitializeGame(map, CosmeticRandom.Range(int.MinValue, int.MaxValue));
        Audio.PlayMusic("BGM_GAME");
    }

    /// <summary>Does nothing, since only the time is limited.</summary>
    public override void ReduceMoves(EventInfo info) { }

    public override void OnGameClear() => OnGameClearAction.Raise(this);

    public override void OnGameOver()
    {
        base.OnGameOver();
        Audio.FadeOutMusic();
        OnGameOverAction.Raise(this);
    }
}
