using System.Numerics;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>Picks up the pieces that the running block collection counts, while the level is played.</summary>
public sealed partial class CorvaltonIngameManager
{
    /// <summary>The places where pieces were picked up in this frame, with how many at each: they are shown together.</summary>
    readonly OrderedDictionary<Vector3, int> outGameCollectRegistered = [];

    string outGameCollectKey = "";
    bool? isCollectionOpen;

    void ListenForPickups()
    {
        outGameCollectKey = SpecDataManager.Instance.GetCurrentCollectEvent()?.collection_group_id switch { 1 => "NR", 2 => "S2", _ => "" };
        gameEndInfo.collectionEnd = MNTimer.CollectEnd;
        if (outGameCollectKey != "") CollectAssistant!.AddEvent(outGameCollectKey, PickUp);
    }

    void PickUp(CollectInfo piece)
    {
        if (state == GameState.Stop || PlayerDataManager.Level < OptionDataManager.CollectionStartLevel
            || IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline || !(isCollectionOpen ??= IsAnythingLeftToCollect())) return;
        outGameCollectCount++;
        NotePickup();
        outGameCollectRegistered[piece.startPos] = outGameCollectRegistered.GetValueOrDefault(piece.startPos) + 1;
        if (outGameCollectRegistered.Count == 1) Run(ShowPickups());
    }

    /// <summary>False once the player has every reward of the running collection. The next collection begins anew.</summary>
    static bool IsAnythingLeftToCollect() => PlayerDataManager.GetCollectData() is [.., var last]
        && (MNTimer.IsOver(last) || last.collection_mission_id <= SpecDataManager.Instance.GetCollectDataList().Count);

    IEnumerator<Wait> ShowPickups()
    {
        yield return Wait.NextFrame;
        foreach (var (place, count) in outGameCollectRegistered)
            if (BoardManager.Instance.CreateEffect(BoardManager.Instance.firstSlot!.index, "OutGameCollect", $"{outGameCollectKey}-{count}") is { } effect)
                effect.Object.WorldPosition = place;
        outGameCollectRegistered.Clear();
    }
}
