using System.Globalization;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Story;

/// <summary>What the markers in the text of a line do, like "{phone}".</summary>
public sealed partial class PopupDialog
{
    const string BuildMarker = "prob_", SwitchMarker = "on_";
    const float PictureSeconds = 0.5f, AboveTheCast = 330, WithoutCast = 110;

    readonly DialogMarkers markers;

    /// <summary>A prop is being built; the scene waits for it.</summary>
    bool isDialogProbInstall;

    void SetMotionEffect(string name)
    {
        switch (name)
        {
            case "bg": background.ChangdBg(currentDialogData.background); break;
            case "image" when isMessage: isImage = true; break;
            case "image": ShowChangeImage(currentDialogData.background); break;
            case "imaEnd": HideChangeImage(); break;
            case "init": stage.InitRigCharacter(isDisappear: false); break;
            case "phone": Call(); break;
            case "phoneOk": Answer(); break;
            case "phoneEnd": HidePhone(null); break;
            case "phoneExit": HidePhone(EndDialog); break;
            case "message": Chat(); break;
            case "messageEnd":
                isMessageEnd = true;
                pnMessageBg.CanWrite = false;
                break;
            default:
                if (PropIn(name, BuildMarker) is { } built) SetAnimation(built);
                else if (PropIn(name, SwitchMarker) is { } lit) EpisodeRigManager.Instance.SwitchOn(lit);
                break;
        }
    }

    void ShowChangeImage(string? name)
    {
        imgInsert.Sprite = Sprites.Get(name ?? "");
        imgInsert.UseNativeSize();
        imgInsert.Active = imgInsert.Sprite != null;
        imgInsert.Y = pnNarration.Active ? WithoutCast : AboveTheCast;
        imgInsert.Alpha = 0;
        imgInsert.FadeTo(1, PictureSeconds);
    }

    void HideChangeImage() => imgInsert.Active = false;

    /// <summary>The number of the prop in a marker like "prob_3"; null if it is another marker.</summary>
    static int? PropIn(string name, string marker) =>
        name.StartsWith(marker, StringComparison.Ordinal) && int.TryParse(name.AsSpan(marker.Length), CultureInfo.InvariantCulture, out int prop) ? prop : null;

    void SetAnimation(int prop)
    {
        stage.InitRigCharacter(isDisappear: true);
        isDialogProbInstall = true;
        var scene = listDialogData;
        EpisodeRigManager.Instance.BuildInScene(prop, () =>
        {
            // The player may have skipped the scene during the build.
            if (isEndDialog || listDialogData != scene) return;
            isDialogProbInstall = false;
            SettingAuto();
            NextDialog();
        });
    }
}
