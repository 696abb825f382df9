/*
 * Plays a social network from this machine alone. Its only state is the id in the preferences:
 * LogIn writes it, LogOut deletes it, and Me looks it up among SamplePerson.All for the other
 * members. Get builds its JSON replies from these people, and Download draws their pictures with
 * Skia on a pool thread.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using System.Web;
using SkiaSharp;
using Velmorra.Engine.Storage;

namespace Velmorra.Services;

/// <summary>Stands in for a social network, since none is connected: four people whose accounts work on this machine only.</summary>
sealed class SampleNetwork : ISocialNetwork
{
    const string Key = "SampleNetworkUser";

    public bool IsInitialized => true;
    public bool IsLoggedIn => Me != null;
    public string UserId => Me?.Id ?? "";
    public string? AccessToken => Me == null ? null : $"sample-{Me.Id}";
    public string GraphHost => "https://people.velmorra.example/";

    /// <summary>
    /// Reads the preference anew at each access, so a logout takes effect at once. An id that
    /// matches nobody counts as logged out.
    /// </summary>
    static SamplePerson? Me => Find(Preferences.GetString(Key));

    public async Task<bool> LogIn()
    {
        if (await SamplePerson.Choose("Account_Title", "Account_Desc") is not { } person) return false;
        Preferences.SetString(Key, person.Id);
        Preferences.FlushInBackground();
        return true;
    }

    public void LogOut()
    {
        Preferences.Delete(Key);
        Preferences.FlushInBackground();
    }

    /// <summary>
    /// The query is cut off before the path is compared, so "/me?fields=id" gets the same reply as
    /// "/me". An unknown path, or nobody logged in, gives an empty text.
    /// </summary>
    public Task<string> Get(string path) => Task.FromResult(Me is not { } me ? "" : path.Split('?')[0] switch
    {
        "/me" => new JsonObject { ["id"] = me.Id, ["name"] = me.Name, ["short_name"] = me.ShortName }.ToJsonString(),
        "/me/permissions" => """{"data":[{"permission":"user_friends","status":"granted"}]}""",
        "/me/friends" => new JsonObject { ["data"] = new JsonArray([.. SamplePerson.All.Where(person => person != me).Select(Describe)]) }.ToJsonString(),
        _ => "",
    });

    /// <summary>Draws the picture for which an address asks. Nothing is sent to anybody.</summary>
    public Task<byte[]> Download(string address) => Task.Run(() =>
    {
        var uri = new Uri(address);
        var options = HttpUtility.ParseQueryString(uri.Query);
        // For a path such as "/1002/picture", Segments holds "/", "1002/" and "picture", so the id
        // is the second one without its slash.
        return Find(uri.Segments[1].TrimEnd('/')) is { } person ? Paint(person, Side("width"), Side("height")) : [];

        int Side(string name) => int.TryParse(options[name], CultureInfo.InvariantCulture, out int side) ? side : 50;
    });

    static SamplePerson? Find(string id) => Array.Find(SamplePerson.All, person => person.Id == id);

    static JsonNode Describe(SamplePerson person) => new JsonObject { ["id"] = person.Id, ["name"] = person.Name, ["first_name"] = person.ShortName };

    static byte[] Paint(SamplePerson person, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var canvas = surface.Canvas;
        canvas.Clear(new(person.Sky));
        // From here on the drawing uses a grid of 100 by 100, so a width of 200 doubles each x.
        canvas.Scale(width / 100f, height / 100f);
        using var hair = new SKPaint { Color = new(person.Hair), IsAntialias = true };
        using var skin = new SKPaint { Color = new(0xffffd2ac), IsAntialias = true };
        using var line = new SKPaint
        {
            Color = new(0xff5a3420), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawOval(50, 48, 33, 36, hair);
        canvas.DrawOval(50, 112, 36, 28, hair);
        canvas.DrawOval(50, 54, 24, 27, skin);
        // Skia's angles run clockwise from the right: the eyes arch upwards from 200 to 340
        // degrees, and the mouth hangs down from 30 to 150.
        canvas.DrawArc(new(38, 46, 46, 54), 200, 140, false, line);
        canvas.DrawArc(new(54, 46, 62, 54), 200, 140, false, line);
        canvas.DrawArc(new(40, 54, 60, 72), 30, 120, false, line);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
