/*
 * Preferences store the answer as a number, so order matters.
 */
namespace NotificationWrapper;

public enum NotificationPermission { NotDetermined, Denied, Authorized }
