using System.Numerics;

namespace Module_3Match;

/// <summary>The level's goals.</summary>
public partial class InGameManager
{
    public readonly List<Mission> missions = [];

    void InitializeMission(MapData data)
    {
        missions.Clear();
        missions.AddRange(data.MakeMissions());
        MissionPanel?.InitMission(missions);
    }

    /// <summary>The goal with a collect key; null if there is none. Of several, only the first ever counts.</summary>
    public Mission? GetMissionByCollectKey(string collectKey)
    {
        foreach (var mission in missions)
            if (mission.block.CollectKey == collectKey) return mission;
        return null;
    }

    public bool IsMissionBlock(Block key) => Find(key) != null;
    public bool IsMissionBlock(BlockKey key) => missions.Exists(m => m.block.IsEqualBlockInMissionInfo(key));
    public bool IsMissionCountOverZero(Block key) => Find(key) is { count: > 0 };
    public bool IsMissionCountOverZero(BlockKey key) => missions.Find(m => m.block.IsEqualBlockInMissionInfo(key)) is { count: > 0 };

    Mission? Find(Block key)
    {
        foreach (var mission in missions)
            if (mission.block.IsEqualBlockInMissionInfo(key)) return mission;
        return null;
    }

    public bool IsAchieve() => missions.TrueForAll(m => m.count <= 0 && !BoardManager.Instance.IsMissionCompleteLocked(m));

    public int GetRemainMissionCount(string key) => GetMissionByCollectKey(key)?.count ?? 0;

    /// <summary>How much work is left until all goals are reached, roughly in hits.</summary>
    public int GetRemainMissionCost(int dynamicBalanceGroup)
    {
        int sum = 0;
        foreach (var mission in missions)
        {
            int weight = mission.block.GetMissionWeight();
            if (!mission.block.IsCountMissionByBoard)
            {
                sum += mission.count * weight;
                continue;
            }
            var onBoard = BoardManager.Instance.GetMissionCostInfo(mission.block);
            sum += onBoard.missionCost + weight * Math.Max(0, mission.count - onBoard.blockCount);
        }
        return sum;
    }

    public void AddMissionCount(Block block, int count)
    {
        foreach (var mission in missions)
        {
            if (!mission.block.IsEqualBlockInMissionInfo(block)) continue;
            if (MissionPanel != null) MissionPanel.AddMission(mission, count);
            else mission.count += count;
        }
    }

    /// <summary>
    /// Updates a goal's number on the screen. Once the goal is reached and its last icon has landed, goals that waited for it are
    /// updated too.
    /// </summary>
    public void RefreshMissionUI(string collectKey)
    {
        RefreshMissionUI(GetMissionByCollectKey(collectKey));
        if (GetRemainMissionCount(collectKey) > 0 || GetCollectAnimationCount(collectKey) > 0) return;
        foreach (var waiting in missions)
            if (waiting.block.RelatedCollectBlockID == collectKey) RefreshMissionUI(waiting);
    }

    public void RefreshMissionUI(Mission? mission)
    {
        if (mission != null) MissionPanel?.RefreshMission(mission, GetCollectAnimationCount(mission.block.CollectKey));
    }

    public IngameMissionInfo? GetMissionInfoUI(string collectKey) => MissionPanel?.GetMissionInfo(collectKey);
    public Vector3 GetMissionUIPosition(string key) => MissionPanel?.GetMissionUIPosition(key) ?? Vector3.One;

    // Nothing in the game calls this yet.

    /// <summary>What is still to be collected, in random order; null when all is done.</summary>
    public List<BlockKey>? GetRemainMissionBlocks()
    {
        var open = missions.FindAll(m => m.count > 0);
        return open.Count == 0 ? null : Util.Shuffle(open.Select(m => new BlockKey(m.block)));
    }
}
