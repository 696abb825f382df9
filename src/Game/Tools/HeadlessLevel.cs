using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Level;

namespace Velmorra.Tools;

/// <summary>A level without window and picture, whose frames pass as fast as they can be stepped.</summary>
public static class HeadlessLevel
{
    const float GiftPatience = 5;

    /// <summary>Replaces whatever ran before. The gifts are those of a winning streak.</summary>
    public static void Start(GameJsonData record, int seed, int giftStep = 0)
    {
        GameLoop.Reset();
        Picture.IsOn = false;
        Scenes.Active.Children.Add(BoardScene.Build(new InGameManager()));
        InGameManager.Instance.InitializeGame(record.ConvertToData(), seed);
        InGameManager.Instance.SwapAssistant!.isBoardInitialized = true;
        if (giftStep > 0) BringGifts(CorvaltonIngameManager.GiftsOf(giftStep));
    }

    /// <summary>They lie there before the first move, but after a lesson.</summary>
    static void BringGifts(string[] keys)
    {
        var level = InGameManager.Instance;
        InGameManager.InitPreboosters([.. keys.Select(key => new PreBoosterData(BlockKey.Parse(key).GetNewBlock()!, 1))]);
        level.isPreboosterCreated = false;
        level.CreatePreBooster(withDelay: false);
        while (AwaitsGifts && Time.Now < GiftPatience) GameLoop.Step();
    }

    /// <summary>Everything has come to rest.</summary>
    public static bool Rests => InGameManager.Instance.IsGameStoppable() && !BoardManager.Instance.isInputLock;

    /// <summary>Gifts are about to fall onto the board; where they find no place, a move has to make it.</summary>
    public static bool AwaitsGifts => InGameManager.Instance is { isPreboosterCreated: false, TutorialAssistant: not { IsActive: true } };

    public static void Swap(SlotObject from, SlotObject to) => BoardManager.Instance.Run(InGameManager.Instance.SwapAssistant!.Swap(from, to));
}
