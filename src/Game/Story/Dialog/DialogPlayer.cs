using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>Plays the scenes of the story that the lobby and its rooms ask for.</summary>
public sealed class DialogPlayer : IScenePlayer
{
    public void PlayBefore(SpecDialogData first, Action ended) => Open().Init(first.step, ended, isPre: true, currentEpisode: first.group_id);

    public void Play(DueScene scene, Action ended) => Open().Init(scene.GetFirstLine()!.step, ended, scene.endsEpisode ? PopupDialog.EpisodeEnd : 0,
        isInit: scene.prop == EpisodeJobManager.StartRecord, currentEpisode: scene.episode, due: scene);

    public void PlayTouched(int episode, int prop) => Open().Init(prop, isInteraction: true, currentEpisode: episode);

    /// <summary>
    /// Prepares the pictures for the scenes before and after a prop is built. Otherwise a character might come in without a face.
    /// </summary>
    public static void Prefetch(int episode, int prop) =>
        Prefetch(SpecDataManager.Instance.specData.dialog, row => row.group_id == episode && (row.prob_id == prop || row.pre_prob_id == prop));

    public static void Prefetch(DueScene scene)
    {
        Prefetch(scene.episode, scene.prop);
        if (scene.endsEpisode) Prefetch(scene.episode, PopupDialog.EpisodeEnd);
    }

    /// <summary>Prepares the pictures for the scenes that play when something in the room is tapped.</summary>
    public static void PrefetchTouched(int episode) => Prefetch(SpecDataManager.Instance.specData.interaction, row => row.group_id == episode);

    static void Prefetch(List<SpecDialogData>? story, Predicate<SpecDialogData> isNeeded)
    {
        var rows = story?.FindAll(isNeeded) ?? [];
        foreach (string name in rows.SelectMany(row => (row.show_charcter_name ?? "").Split('_')).Distinct())
            if (Enum.TryParse(name, out CharacterType who)) MNRes.Prefetch(who);
        Sprites.Prefetch(rows.SelectMany(PicturesOf).Distinct());
    }

    static string[] PicturesOf(SpecDialogData row) =>
    [
        row.background is null or DialogBackground.Room ? "" : row.background,
        $"Speech_{row.sb_type}", $"Speech_{row.sb_type}_Tail",
        (row.nickname != null || row.dialog_type == nameof(DialogType.Message)) && Enum.TryParse(row.talker_name, out CharacterType who)
            ? MNRes.GetSpriteCharacterProfileData(who) : "",
    ];

    /// <summary>Plays the very first scene of the story. Null if there is none.</summary>
    public static IEnumerator<Wait>? Opening() =>
        SpecDataManager.Instance.GetDialogSpec(PlayerDataManager.CurrentEpisode, EpisodeJobManager.StartRecord) is { } intro ? PlayOpening(intro) : null;

    static IEnumerator<Wait> PlayOpening(SpecDialogData intro)
    {
        bool isOver = false;
        Open().Init(intro.step, () => isOver = true, isInit: true, currentEpisode: intro.group_id);
        yield return Wait.Until(() => isOver);
    }

    static PopupDialog Open() => (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
}
