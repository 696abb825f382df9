namespace Velmorra.Net;

/// <summary>
/// For a service that doesn't believe who the player is. The server's word has run out, or was signed with a key that is lost:
/// one new word helps. If that isn't believed either, no other would be.
/// </summary>
public sealed class SignatureDoubt
{
    /// <summary>The word that wasn't believed. As long as no other has come, one can be asked for.</summary>
    AuthData? doubted;

    public void Raise()
    {
        doubted ??= VelmoAuth.AuthData;
        if (VelmoAuth._EnableServerAuth && doubted == VelmoAuth.AuthData) VelmoAuth.Auth(VelmoAuth.UID);
    }

    /// <summary>The player was believed.</summary>
    public void Settle() => doubted = null;
}
