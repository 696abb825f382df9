/*
 * SetProfileImage looks for a stored file first, and downloads the picture if that file is missing
 * or can't be decoded. Disk errors cost only the stored copy: a failed read counts as a missing
 * file, and after a failed write the picture is still shown. ErasePictures removes the whole
 * folder, after which pictures are downloaded again.
 */
using System.Globalization;
using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.Services;

/// <summary>Profile pictures: asked for once, then read from the device.</summary>
public sealed partial class FacebookManager
{
    const string PictureFolder = "fb_profile";

    /// <summary>The address of somebody's profile picture. It contains the player's token, so it is never logged.</summary>
    public string GetPictureURL(string facebookID, int? width = null, int? height = null, string? type = null)
    {
        // The query already begins here, so each later part can start with "&", whichever of them
        // are left out. Id 42 with only a width of 50 gives "42/picture?g&width=50&access_token="
        // and the token.
        var address = new StringBuilder($"{network.GraphHost}{facebookID}/picture?g");
        if (width != null) address.Append(CultureInfo.InvariantCulture, $"&width={width}");
        if (height != null) address.Append(CultureInfo.InvariantCulture, $"&height={height}");
        if (type != null) address.Append(CultureInfo.InvariantCulture, $"&type={type}");
        return address.Append(CultureInfo.InvariantCulture, $"&access_token={CurrentAccessToken}").ToString();
    }

    public async Task SetProfileImage(string fbID, int width, int height, RawImage targetImage)
    {
        // The id comes from outside and becomes the name of a file, so only digits are allowed.
        if (fbID == "" || !fbID.All(char.IsAsciiDigit)) return;
        // The name holds only the id, so a stored picture serves every width and height.
        string file = Path.Combine(AppFolders.Writable, PictureFolder, fbID + ".jpg");
        byte[]? stored = await Async.OnWorker(() => ReadStored(file));
        var picture = stored == null ? null : PixelPicture.Read(stored);
        if (picture == null)
        {
            byte[] fetched = await network.Download(GetPictureURL(fbID, width, height));
            picture = PixelPicture.Read(fetched);
            // Only bytes that could be decoded are stored, so an error reply doesn't take the
            // picture's place on the device.
            if (picture != null) Store(file, fetched);
        }
        // The target is checked after the waits, because it may have stopped running meanwhile.
        if (picture != null && targetImage is { IsRunning: true }) targetImage.Texture = picture.Page;
    }

    public static void ErasePictures()
    {
        string folder = Path.Combine(AppFolders.Writable, PictureFolder);
        // Delete throws if the folder doesn't exist, as before the first picture is stored.
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    static byte[]? ReadStored(string file)
    {
        try { return File.Exists(file) ? File.ReadAllBytes(file) : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    static void Store(string file, byte[] picture)
    {
        try { SafeFile.WriteBytes(file, picture); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"A profile picture isn't kept: {error.Message}"); }
    }
}
