namespace Velmorra.Framework;

/// <summary>The scenes of the game, registered under the names of these values. Some values have no scene.</summary>
public enum E_SCENE
{
    Null = 0,
    FirstLoadScene = 1,
    Title = 2,
    Lobby = 3,
    LobbySubEpisodeRoom = 4,
    LobbySubEpisodeSalon = 5,
    Game = 6,
    Game_TimeLimit = 7,
    Prologe = 8,
    Game_1 = 9,
    TestScene = 10,
    Intro = 11,
    NewIntro = 12,
    SafeAreaTest = 13,
}

/// <summary>What the player sees while scenes change.</summary>
public enum LoadingType { None = -1, Fade_Default = 0, Dissolve = 1, ToolTip = 2 }
