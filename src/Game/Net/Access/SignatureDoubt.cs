namespace Velmorra.Net;

/// <summary>
/// For a service that doesn't believe who the player is. The server's word has run out, or was signed with a key that is lost:
/// one new word helps. If that isn't believed either, no other would be.
/// </summary>
public sealed class SignatureDoubt
{
    long signedAgain;

    public void Raise()
    {
        if (signedAgain == VelmoAuth.UID) return;
        signedAgain = VelmoAuth.UID;
        VelmoAuth.Auth(VelmoAuth.UID);
    }

    /// <summary>The player was believed.</summary>
    public void Settle() => signedAgain = 0;
}
