namespace Velmorra.Net;

/// <summary>
/// Asks for a new token when a service rejects the player's token. The token may have expired, or the server may have lost the
/// key that signed it. If the service rejects the new token too, the game doesn't ask for a third.
/// </summary>
public sealed class SignatureDoubt
{
    /// <summary>
    /// The token that was rejected; null if none was. A new token is requested only while the player still has the rejected one.
    /// </summary>
    AuthData? doubted;

    public void Raise()
    {
        doubted ??= VelmoAuth.AuthData;
        if (VelmoAuth._EnableServerAuth && doubted == VelmoAuth.AuthData) VelmoAuth.Auth(VelmoAuth.UID);
    }

    /// <summary>Forgets the rejected token, because the service has accepted the player's present one.</summary>
    public void Settle() => doubted = null;
}
