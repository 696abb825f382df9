using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>Tells the player that the disk refuses their progress, or that a part of the game can't be read. The game goes on.</summary>
public sealed class FileNotice : Component, IUpdate
{
    /// <summary>
    /// Whether the player would see a message now: no other message is open, and the game shows neither
    /// the title nor a change of scenes.
    /// </summary>
    static bool IsHeard => !SystemDialog.IsUp && !SceneControlManager.IsIn(E_SCENE.Null) && !SceneControlManager.Instance.IsChanging;

    public void Update()
    {
        if (!IsHeard) return;
        if (Preferences.TakeRefusal() is { } refused) Tell("Save_Refused_Title", "Save_Refused_Desc", refused);
        else if (DamagedFiles.Take() is { } damaged) Tell("File_Damaged_Title", "File_Damaged_Desc", damaged);
        else if (DamagedFiles.TakeHeld() is { } held) Tell("File_Damaged_Title", "Start_File", held);
    }

    static void Tell(string title, string text, string file) =>
        SystemDialog.Ask(Texts.Get(title), string.Format(Texts.Culture, Texts.Get(text), file), Texts.Get("Popup_OK")).Forget();
}
