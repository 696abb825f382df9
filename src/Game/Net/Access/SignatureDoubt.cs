namespace Velmorra.Net;

/// <summary>
/// Asks for a new token when a service rejects the player's. The old one may have expired, or its key may be lost. If the new one is
/// rejected too, no other is asked for, as it wouldn't help.
/// </summary>
public sealed class SignatureDoubt
{
    /// <summary>The token that was rejected; null if none was. A new one is asked for only until it has come.</summary>
    AuthData? doubted;

    public void Raise()
    {
        doubted ??= VelmoAuth.AuthData;
        if (VelmoAuth._EnableServerAuth && doubted == VelmoAuth.AuthData) VelmoAuth.Auth(VelmoAuth.UID);
    }

    /// <summary>To be called when the service has accepted the player's token.</summary>
    public void Settle() => doubted = null;
}
