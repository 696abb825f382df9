/*
 * Keeps one display cell for each goal of the level and passes changes of its count on.
 * InitMission empties the panel through ClearAll, then gets a cell from ObjectGenerator for each
 * goal. RefreshMission and AddMission look the cell up by the Mission itself, while
 * GetMissionUIPosition and GetMissionInfo search by the block's collect key. For a goal that isn't
 * shown, updates do nothing and the position is Vector3.One.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

/// <summary>Shows the goals of the level. The icons of collected blocks fly here.</summary>
public class IngameMissionPanel : Component
{
    protected readonly OrderedDictionary<Mission, IngameMissionInfo> missionUIList = [];

    public Camera uiCamera = null!;
    public SceneObject missionParent = null!;
    public Template missionInfoPrefab = null!;

    public virtual void ClearAll()
    {
        // The cells are handed back before the list is cleared, since the list is what knows them.
        foreach (var cell in missionUIList.Values) ObjectGenerator.Instance.UnActiveObject(cell.Object);
        missionUIList.Clear();
    }

    /// <summary>Where the picture of a goal is on the screen. Computed each time, since the window may have changed its size.</summary>
    public virtual Vector3 GetMissionUIPosition(string str) =>
        Find(str) is var (_, cell) ? new(uiCamera.WorldToScreen(cell.imageBlock.World.Translation), 0) : Vector3.One;

    public virtual IngameMissionInfo? GetMissionInfo(string collectKey) => Find(collectKey)?.Cell;

    (Mission Mission, IngameMissionInfo Cell)? Find(string collectKey)
    {
        foreach (var (mission, cell) in missionUIList)
            if (mission.block.CollectKey == collectKey) return (mission, cell);
        return null;
    }

    public virtual void InitMission(List<Mission> missions)
    {
        ClearAll();
        foreach (var mission in missions)
        {
            var cell = ObjectGenerator.Instance.GenerateObject<IngameMissionInfo>(missionInfoPrefab, missionParent)!;
            cell.InitMission(mission);
            missionUIList[mission] = cell;
        }
    }

    /// <summary>
    /// The cell adds effectCount to the mission's count: 3 left and 2 more make 5. It shows the sum
    /// only if that is lower than the number shown before.
    /// </summary>
    public virtual void RefreshMission(Mission mission, int effectCount)
    {
        if (missionUIList.TryGetValue(mission, out var cell)) cell.Refresh(effectCount, true);
    }

    public virtual void AddMission(Mission mission, int count)
    {
        if (missionUIList.TryGetValue(mission, out var cell)) cell.AddCount(count);
    }
}
