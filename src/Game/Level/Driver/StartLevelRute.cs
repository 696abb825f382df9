namespace Velmorra.Level;

/// <summary>How the player came into a level.</summary>
public enum StartLevelRute { Main, Popup }
