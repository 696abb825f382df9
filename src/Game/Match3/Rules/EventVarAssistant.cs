/*
 * Keeps counters under text keys, driven by board events. Initialize empties them and registers
 * listeners; after that, a special piece that appears, or a special or plain piece that goes, adds
 * 1 to its counter. The counters are public, so other code can also read or set them by key.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The named counts of the running level, for reports: special pieces made and used, plain pieces gone.</summary>
public class EventVarAssistant : Component
{
    static readonly string plain = BlockDataFactory.BlockTypeHashID[typeof(Block_Normal)];
    /// <summary>
    /// The position here, plus 1, becomes the number in the counter names: "S1:V" is 2 and "S2:" is
    /// 3. Reordering would change what the reported numbers mean.
    /// </summary>
    static readonly string[] specialKinds = ["S1:H", "S1:V", "S2:", "S3:", "S4:"];

    public readonly Dictionary<string, int> eventVars = [];

    public void Initialize()
    {
        eventVars.Clear();
        AddSpecialBlockVariables();
        AddNormalBlockVariable();
    }

    public virtual void AddNormalBlockVariable() => InGameManager.Instance.AddEvent(InGameManager.EventType.DeSpawn, info =>
    {
        if (info.block is { } block && block.BlockID == plain) UpdateEventVarWithAdder("total_used_nblock_" + block.CollectKey.ToLowerInvariant(), 1);
    });

    public virtual void AddSpecialBlockVariables()
    {
        InGameManager.Instance.AddEvent(InGameManager.EventType.Spawn, info =>
        {
            if (SpecialNumber(info.block) is not (> 0 and var number)) return;
            UpdateEventVarWithAdder($"total_create_sblock_{number}", 1);
            // The user and nature counts for a number add up to its total.
            UpdateEventVarWithAdder($"{(info.isSuccess ? "user" : "nature")}_create_sblock_{number}", 1);
        });
        InGameManager.Instance.AddEvent(InGameManager.EventType.DeSpawn, info =>
        {
            if (SpecialNumber(info.block) is > 0 and var number) UpdateEventVarWithAdder($"total_used_sblock_{number}", 1);
        });
    }

    /// <summary>
    /// IndexOf gives -1 for an unlisted kind, so that also ends as 0, meaning not counted.
    /// </summary>
    static int SpecialNumber(Block? block) => block is SpecialBlock ? Array.IndexOf(specialKinds, BlockKey.ToString(block)) + 1 : 0;

    public void UpdateEventVar(string key, int value) => eventVars[key] = value;
    public void UpdateEventVarWithAdder(string key, int adder) => UpdateEventVar(key, GetEventVar(key) + adder);
    /// <summary>
    /// A key not yet set reads as 0, so adders need no setup.
    /// </summary>
    public int GetEventVar(string key) => eventVars.GetValueOrDefault(key);
}
