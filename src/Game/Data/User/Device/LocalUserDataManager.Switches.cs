using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Data;

/// <summary>The switches of the settings popup. Each is saved as it is set.</summary>
public static partial class LocalUserDataManager
{
    public static bool IsSFXOn
    {
        get => data.isSFXOn;
        set
        {
            Audio.EffectsMuted = !value;
            Set(ref data.isSFXOn, value);
        }
    }

    public static bool IsBGMOn
    {
        get => data.isBGMOn;
        set
        {
            Audio.MusicEnabled = value;
            if (value && !data.isBGMOn) ResumeMusic();
            Set(ref data.isBGMOn, value);
        }
    }

    public static bool IsHintOn { get => data.isHintOn; set => Set(ref data.isHintOn, value); }
    public static bool IsNotificationOn { get => data.isNotificationOn; set => Set(ref data.isNotificationOn, value); }

    /// <summary>The switch for the team chat. It is only stored: what the chat shows depends on a switch of the chat's own.</summary>
    public static bool isTeamChatOn { get => data.isTeamChatOn; set => Set(ref data.isTeamChatOn, value); }
    public static bool isHapticOn { get => data.isHapticOn; set => Set(ref data.isHapticOn, value); }

    static void Set(ref bool field, bool value)
    {
        field = value;
        SaveLocalUserData();
        Preferences.FlushInBackground();
    }

    /// <summary>Starts the music of the present scene.</summary>
    static void ResumeMusic()
    {
        if (SceneControlManager.IsIn(E_SCENE.Lobby)) Audio.PlayMusic("BGM_LOBBY");
        else if (SceneControlManager.IsIn(E_SCENE.Game)) Audio.PlayMusic("BGM_GAME");
    }
}
