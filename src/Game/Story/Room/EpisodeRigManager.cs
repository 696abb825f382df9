using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Storage;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>The room in the lobby, where the player builds.</summary>
public sealed partial class EpisodeRigManager : BaseRigManager
{
    static EpisodeRigManager() => GameLoop.OnReset(static () => Instance = null!);

    /// <summary>The room of the lobby. Null while there is no lobby.</summary>
    public static EpisodeRigManager Instance { get; private set; } = null!;

    protected override void OnWake()
    {
        Instance = this;
        Object.Children.Add(picked);
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null!;
        // If the last build was interrupted, the game may still run at high speed.
        Time.Scale = 1;
    }

    /// <summary>Shows a room with all that is built in it.</summary>
    public void Draw(SkeletonData data, int episode, IReadOnlyList<UserEpisodeData> records)
    {
        ChangeRoom(data, episode);
        if (IsDirty(episode, records)) ChangeProbSkin(RoomNames.Dirt);
        foreach (var record in records)
        {
            if (!RoomNames.IsVisible(record.prop_id)) continue;
            ChangeProbSkin(RoomNames.Skin(record.prop_id, record.variation));
            WakeProp(record.prop_id, record.variation);
        }
    }

    /// <summary>Makes the room as bare and dirty as on the first day, ready for a replay of how it was built.</summary>
    public void Empty()
    {
        ChangeRoom(skeletonGraphic.Data!, currentEpisode, BaseTrackInReplays);
        ChangeProbSkin(RoomNames.Dirt);
    }

    /// <summary>Whether a room is still to be cleaned up. A scene does that in the first room, the first job in every other one.</summary>
    internal static bool IsDirty(int episode, IReadOnlyList<UserEpisodeData> records) => episode == 1
        ? !Preferences.GetBool("InitDialog") && PlayerDataManager.Level < 2
        : records.Count(record => record.prop_id <= RoomNames.LastVisible) < 2;

    /// <summary>Shows a prop in one of its looks. This is only a preview.</summary>
    public void SetVariationSkin(int currentLevel, int variation) => ChangeProbSkin(RoomNames.Skin(currentLevel, variation));

    /// <summary>Runs a build on the lobby, since it lasts longer than the popup or menu that started it.</summary>
    static void RunInLobby(IEnumerator<Wait> steps) => UIManagerLobby.Instance.Run(steps);
}
