using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Velmorra.Tools;

/// <summary>A level without window and picture, whose frames pass as fast as they can be stepped.</summary>
public static class HeadlessLevel
{
    /// <summary>Replaces whatever ran before.</summary>
    public static void Start(GameJsonData record, int seed)
    {
        GameLoop.Reset();
        Picture.IsOn = false;
        Scenes.Active.Children.Add(BoardScene.Build(new InGameManager()));
        InGameManager.Instance.InitializeGame(record.ConvertToData(), seed);
        InGameManager.Instance.SwapAssistant!.isBoardInitialized = true;
    }

    /// <summary>Everything has come to rest.</summary>
    public static bool Rests => InGameManager.Instance.IsGameStoppable() && !BoardManager.Instance.isInputLock;

    public static void Swap(SlotObject from, SlotObject to) => BoardManager.Instance.Run(InGameManager.Instance.SwapAssistant!.Swap(from, to));
}
