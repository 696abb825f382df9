namespace Velmorra.Chat;

/// <summary>What a frame is for. On the wire the name is written in small letters.</summary>
public enum EnumAction { INVALID, BROADCAST, RECEIVED, CONNECTED, DISCONNECTED, ENTER, HISTORY, ERROR }
