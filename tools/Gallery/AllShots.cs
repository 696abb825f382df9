/*
 * Shoots the scenes one by one with a shared photographer, and turns each result into a fault text
 * or null. The outer Take counts the faults, prints a line per scene and returns the exit code. An
 * exception while shooting or saving fails only its own scene, so the rest still get their
 * pictures.
 */
namespace Velmorra.Gallery;

/// <summary>Renders every scene and tells which ones fail: by an error in the log, or an empty picture.</summary>
static class AllShots
{
    public static int Take(string folder, int width, int height)
    {
        using var photographer = new Photographer(width, height);
        int failed = 0;
        foreach (var scene in GalleryScene.All)
        {
            string? fault = Take(photographer, scene, Path.Combine(folder, scene.Name.Replace('/', '-') + ".png"));
            if (fault != null) failed++;
            Console.WriteLine($"{(fault == null ? "ok  " : "FAIL")} {scene.Name} ({photographer.DrawCalls} draw calls) {fault}");
        }
        Console.WriteLine($"scenes: {GalleryScene.All.Length - failed} passed, {failed} failed");
        return failed == 0 ? 0 : 1;
    }

    static string? Take(Photographer photographer, GalleryScene scene, string file)
    {
        string? fault = null;
        try
        {
            // The first logged error stays the fault, unless an exception replaces it.
            using var bitmap = photographer.Shoot(scene, scene.After, onError: text => fault ??= text);
            Photographer.Save(bitmap, file);
            if (Photographer.IsEmpty(bitmap)) fault ??= "the picture is empty";
        }
        catch (Exception error)
        {
            fault = error.ToString();
        }
        return fault;
    }
}
