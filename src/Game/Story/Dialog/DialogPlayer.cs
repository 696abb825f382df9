using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>Opens the scenes for which the lobby and its rooms ask.</summary>
public sealed class DialogPlayer : IScenePlayer
{
    public void PlayBefore(SpecDialogData first, Action ended) => Open().Init(first.step, ended, isPre: true, currentEpisode: first.group_id);

    public void PlayAfter(SpecDialogData first, bool endsEpisode, Action ended) =>
        Open().Init(first.step, ended, endsEpisode ? PopupDialog.EpisodeEnd : 0, currentEpisode: first.group_id);

    public void PlayIntro(SpecDialogData first) => Open().Init(first.step, isInit: true, currentEpisode: first.group_id);

    public void PlayTouched(int episode, int prop) => Open().Init(prop, isInteraction: true, currentEpisode: episode);

    /// <summary>The very first scene; none if the story has none.</summary>
    public static IEnumerator<Wait>? Opening() => EpisodeJobManager.GetBuildProbDialog(-1) is { } intro ? PlayOpening(intro) : null;

    static IEnumerator<Wait> PlayOpening(SpecDialogData intro)
    {
        bool isOver = false;
        Open().Init(intro.step, () => isOver = true, isInit: true, currentEpisode: intro.group_id);
        yield return Wait.Until(() => isOver);
    }

    static PopupDialog Open() => (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
}
