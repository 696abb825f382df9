using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Level;

namespace Velmorra.Tools;

/// <summary>Plays a level without window and picture, as fast as the machine can.</summary>
public static class HeadlessLevel
{
    const float GiftPatience = 5;

    /// <summary>Starts a level in place of whatever ran before.</summary>
    /// <param name="giftStep">The step of the winning streak whose gifts lie on the board at the start, or 0 for none.</param>
    public static void Start(GameJsonData record, int seed, int giftStep = 0)
    {
        GameLoop.Reset();
        Picture.IsOn = false;
        Scenes.Active.Children.Add(BoardScene.Build(new InGameManager()));
        InGameManager.Instance.InitializeGame(record.ConvertToData(), seed);
        InGameManager.Instance.SwapAssistant!.isBoardInitialized = true;
        if (giftStep > 0) BringGifts(CorvaltonIngameManager.GiftsOf(giftStep));
    }

    /// <summary>Puts the gifts of a winning streak on the board before the first move, but not before the end of a lesson.</summary>
    static void BringGifts(string[] keys)
    {
        var level = InGameManager.Instance;
        InGameManager.InitPreboosters([.. keys.Select(key => new PreBoosterData(BlockKey.Parse(key).GetNewBlock()!, 1))]);
        level.isPreboosterCreated = false;
        level.CreatePreBooster(withDelay: false);
        while (AwaitsGifts && Time.Now < GiftPatience) GameLoop.Step();
    }

    /// <summary>Whether all pieces have come to rest, so that the next move can be made.</summary>
    public static bool Rests => InGameManager.Instance.IsGameStoppable() && !BoardManager.Instance.isInputLock;

    /// <summary>
    /// Whether gifts have yet to be put on the board. If there is no room for them, the next move has to make some. False during a
    /// lesson: the gifts wait for its end.
    /// </summary>
    public static bool AwaitsGifts => InGameManager.Instance is { isPreboosterCreated: false, TutorialAssistant: not { IsActive: true } };

    public static void Swap(SlotObject from, SlotObject to) => BoardManager.Instance.Run(InGameManager.Instance.SwapAssistant!.Swap(from, to));
}
