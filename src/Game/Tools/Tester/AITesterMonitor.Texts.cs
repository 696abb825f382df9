/*
 * Turns a scripted player's game into log text in two stages. Note calls LastMove when a swap or
 * click succeeds and keeps the string in the record. LevelEnd calls WriteDown after Data.Close,
 * and LogLine puts each text into the log and the label.
 */
namespace Module_3Match;

/// <summary>Writes the record of a game to the log as text that people can read.</summary>
public sealed partial class AITesterMonitor
{
    void WriteDown(Data data)
    {
        LogLine($"Type {data.aiType} 종료");
        LogLine($"{data.state} / 총 무브 : {data.totalMove} / 시간 : {data.playSec}");
        LogLine("마지막 무브\n" + data.lastMove);
        if (data.state != Data.State.Clear) LogLine("남은 미션\n" + string.Concat(data.remainMission.Select(mission => $"{mission.key}-{mission.count} ")));
        if (data.transformSlots.Count > 0) LogLine("Transform 슬롯\n" + string.Concat(data.transformSlots.Select(slot => $"{slot} ")));
        if (data.transformBlocks.Count > 0) LogLine("Transform 블록\n" + string.Concat(data.transformBlocks.Select(block => $"{block} ")));
    }

    /// <summary>
    /// The first fitting arm wins: a mix is named by both pieces even if it also matched, and
    /// matchB is described only when matchA is null. The last arm takes a move with no match and no
    /// second slot.
    /// </summary>
    static string LastMove(SwapInfo? swap) => swap switch
    {
        null => "",
        { mixType: not null, slotB: { } other } => $"{Top(swap.slotA, swap.blocksA)} x {Top(other, swap.blocksB)}",
        { matchA: { } match } => Describe(match),
        { matchB: { } match } => Describe(match),
        // A special piece that changed places with a plain one.
        { slotB: { } other } => $"{Top(swap.slotA, swap.blocksA)} x {Top(other, swap.blocksB)}",
        _ => $"{swap.slotA.index}-{swap.clickBlock}",
    };

    /// <summary>
    /// An empty list leaves nothing after the dash, as in "12-".
    /// </summary>
    static string Top(SlotObject cell, List<BlockObject> moved) => $"{cell.index}-{moved.LastOrDefault()?.info?.BlockID}";

    static string Describe(Match.Result match)
    {
        string cells = string.Concat(match.targetSlots.Select(cell => $"{cell.index}, "));
        return match.type == MatchType.Crush ? $"Crush at {cells}"
            : $"Merge {match.blockID} {(match.pivotSlot ?? match.targetSlots.FirstOrDefault())?.index} at{cells}";
    }
}
