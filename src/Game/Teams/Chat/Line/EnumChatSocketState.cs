/*
 * Condenses the websocket's states for callers, who may send only in OPEN.
 */
namespace Velmorra.Chat;

public enum EnumChatSocketState { CONNECTING, OPEN, CLOSING, CLOSED }
