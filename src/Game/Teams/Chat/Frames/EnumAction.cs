namespace Velmorra.Chat;

/// <summary>The purpose of a frame. In the frame itself, the name is in lower case.</summary>
public enum EnumAction { INVALID, BROADCAST, RECEIVED, CONNECTED, DISCONNECTED, ENTER, HISTORY, ERROR }
