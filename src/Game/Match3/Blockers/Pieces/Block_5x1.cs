using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The colour bomb, a special piece: takes every piece of one colour.</summary>
public sealed class Block_5x1 : SpecialBlock
{
    public override string BlockID => "S4";
    public override Block Clone() => new Block_5x1();

    /// <summary>Whether a tap sets off the bomb. If no plain piece is left, two bombs side by side must be swapped instead.</summary>
    public override bool IsCrushOnUserInput
    {
        get
        {
            if (BoardManager.Instance.IsExistNormalBlockInBoard() || obj?.slot is not { } cell) return true;
            foreach (var way in Directions.Cardinal)
                if (cell.connectedSlots[way]?.Blocks[Layer.Block]?.info is Block_5x1) return false;
            return true;
        }
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (obj is not { slot: { } cell } self) yield break;
        self.SetState(BlockObject.BlockState.Transform);
        cell.SetState(SlotObject.SlotState.Transform);
        self.Hide();
        float delay = info.userCrush ? 0 : 0.01f;
        var converter = BoardManager.Instance.CreateActivate(cell.index, Activates.Special_5x1, "", delay, SpreadKey(info)) as BlockConverter;
        level = 0;
        if (converter != null)
        {
            if (!info.userCrush && InGameManager.Instance.state != InGameManager.GameState.Stop)
            {
                converter.isWait = true;
                converter.Run(WaitWhenCrushedNotUserInputRoutine(converter));
            }
            while (!converter.isEnd) yield return Wait.NextFrame;
        }
        cell.SetState(SlotObject.SlotState.Normal);
        self.Run(base.Crush(new(this, cell.AnySpreadBlock(), id: converter?.originCrushId ?? -1)));
    }

    /// <summary>Lets a bomb that the player didn't tap wait until the board has settled, but only for a limited time.</summary>
    static IEnumerator<Wait> WaitWhenCrushedNotUserInputRoutine(BlockConverter converter)
    {
        const float step = 0.2f, limit = 1.5f;
        float waited = 0;
        do
        {
            yield return Wait.Seconds(step);
            waited += step;
        }
        while (waited < limit && !IsBoardNotDropState());
        converter.isWait = false;
    }

    static bool IsBoardNotDropState()
    {
        foreach (var cell in BoardManager.Instance.slotList)
        {
            var piece = cell.Blocks[Layer.Block];
            if (cell.generator?.IsRefillDue() == true) return false;
            for (int layer = 0; layer < Global.MaxLayerCount; layer++)
                if (cell.Blocks[layer] is { State: BlockObject.BlockState.Drop }) return false;
            if (piece?.info is not Block_5x1 && cell.FindDropSlot() != null) return false;
        }
        return true;
    }
}
