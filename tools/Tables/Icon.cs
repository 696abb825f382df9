using System.Buffers.Binary;
using SkiaSharp;
using Velmorra.Engine.Graphics;

namespace Velmorra.Tables;

/// <summary>The program's icon, from a picture of the game, in the forms that Windows and macOS read.</summary>
static class Icon
{
    const string Picture = "Girl_Portrait_Cheer";
    const int UnitsWide = 112;

    public static void Write(string folder)
    {
        File.WriteAllBytes(Path.Combine(folder, "icon.ico"), Ico([16, 24, 32, 48, 64, 128, 256]));
        File.WriteAllBytes(Path.Combine(folder, "icon.icns"), Icns([("icp4", 16), ("icp5", 32), ("ic07", 128), ("ic08", 256), ("ic09", 512)]));
    }

    /// <summary>
    /// The file for Windows: a list with each picture's size, length and offset, then the pictures. 0 means a side of 256.
    /// </summary>
    static byte[] Ico(int[] sides)
    {
        var pictures = Array.ConvertAll(sides, Png);
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0]);
        writer.Write((ushort)sides.Length);
        int place = 6 + 16 * sides.Length;
        for (int i = 0; i < sides.Length; i++)
        {
            writer.Write([(byte)sides[i], (byte)sides[i], 0, 0, 1, 0, 32, 0]);
            writer.Write(pictures[i].Length);
            writer.Write(place);
            place += pictures[i].Length;
        }
        foreach (byte[] picture in pictures) writer.Write(picture);
        return file.ToArray();
    }

    /// <summary>
    /// The file for macOS. Before each picture stand eight bytes: the name of its size, and its length including these eight
    /// bytes.
    /// </summary>
    static byte[] Icns((string Name, int Side)[] sizes)
    {
        byte[] all = [.. sizes.SelectMany(size => Chunk(size.Name, Png(size.Side)))];
        return Chunk("icns", all);
    }

    static byte[] Chunk(string name, byte[] content)
    {
        byte[] length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, content.Length + 8);
        return [.. System.Text.Encoding.ASCII.GetBytes(name), .. length, .. content];
    }

    static byte[] Png(int side)
    {
        using var pixels = Sprites.Copy(Picture, (float)side / UnitsWide) ?? throw new FileNotFoundException($"There is no picture {Picture} for the icon");
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Bgra8888, SKAlphaType.Premul), pixels.Page.Pixels);
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
