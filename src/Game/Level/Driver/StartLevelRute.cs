namespace Velmorra.Level;

/// <summary>What led the player to a level, for the reports: the popup of an event, or anything else (<see cref="Main"/>).</summary>
public enum StartLevelRute { Main, Popup }
