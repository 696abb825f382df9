/*
 * Draws the posed slots in their order, so that later ones cover earlier ones. Draw first brings
 * the pose up to date and prepares the light, then passes each visible slot, twice if it glows, to
 * the overload that chooses between lit pictures, plain pictures and meshes. The matrices in
 * worlds lead from a bone to the skeleton; toScreen, which includes the mirroring, is applied
 * after them.
 */
using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

public sealed partial class Skeleton
{
    protected internal override void Draw(Painter painter)
    {
        if (data == null) return;
        // A skin that has changed since the last search has another Version. Without this
        // comparison, slots would go on showing the attachments found before.
        if (isStale || foundVersion != (skin?.Version ?? 0)) Pose();
        var mirror = flipX ? Matrix3x2.CreateScale(-1, 1) : Matrix3x2.Identity;
        var toScreen = mirror * painter.ToScreen;
        // Must come before the loop: LightOn uses the matrix set here when the figure stands in a
        // room.
        FollowLight(mirror);
        for (int i = 0; i < slots.Length; i++)
        {
            ref readonly var slot = ref slots[i];
            if (slot.Attachment == null || slot.Color.A <= 0) continue;
            var rest = data.Slots[i];
            Draw(painter, slot, rest.Bone, toScreen, slot.Color, rest.Blend);
            // The glow adds the same shape once more, with alpha times glow as its strength: 0.8
            // and 0.5 give 0.4.
            if (slot.Glow > 0) Draw(painter, slot, rest.Bone, toScreen, slot.Color with { A = slot.Color.A * slot.Glow }, Blend.Additive);
        }
    }

    void Draw(Painter painter, in SlotPose slot, int bone, in Matrix3x2 toScreen, Color color, Blend blend)
    {
        // Light applies only to normal blending, so the glow pass and additive slots keep their
        // own colour.
        bool isLit = (slot.IsLit || StandsIn != null) && blend == Blend.Normal;
        if (slot.Attachment is PictureAttachment { Sprite.Page: { } page } picture)
        {
            var place = picture.Place * worlds[bone];
            if (isLit) DrawLit(painter, picture.Sprite, page, place, picture.Place * data!.Rest[bone], toScreen, color, slot.Air);
            else DrawPlain(painter, picture.Sprite, page, place * toScreen, color, blend);
        }
        else if (slot.Attachment is MeshAttachment { Sprite.Page: { } meshPage } mesh) DrawMesh(painter, mesh, meshPage, toScreen, color, blend, isLit);
    }

    static void DrawPlain(Painter painter, Sprite sprite, TexturePage page, in Matrix3x2 place, Color color, Blend blend)
    {
        var right = new Vector2(place.M11, place.M12);
        var up = new Vector2(place.M21, place.M22);
        // Taken before the quad is added, so that FlyPart is told where its vertices and indices
        // begin.
        int vertex = painter.List.VertexCount, index = painter.List.IndexCount;
        painter.Quad(page, sprite.Uv, place.Translation, right, up, painter.Tint(color), blend);
        if (!painter.CanGoOn) return;
        var colors = EdgeColors.Plain([painter.Tinted(color), painter.Tinted(color)]);
        // GoOn gets just two opposite corners, which can't describe a turned quad, so that one
        // goes to FlyPart.
        if (right.Y != 0 || Surround.HasGrown(sprite, right.X)) painter.FlyPart(vertex, index);
        else painter.GoOn(sprite, sprite.Uv, place.Translation, place.Translation + right + up, colors, isPart: true);
    }

    void DrawMesh(Painter painter, MeshAttachment mesh, TexturePage page, in Matrix3x2 toScreen, Color color, Blend blend, bool isLit)
    {
        var points = mesh.Points;
        var uv = mesh.Sprite.Uv;
        uint tint = painter.Tint(color);
        // The points form a strip, in which each point from the third on makes a triangle with the
        // two before it. With 5 points there are (5 - 2) * 3 = 9 indices, and the last point fills
        // indices 6 to 8.
        painter.Mesh(page, points.Length, (points.Length - 2) * 3, out var vertices, out var indices, out int first, blend);
        for (int i = 0; i < points.Length; i++)
        {
            ref readonly var point = ref points[i];
            // With Share 0 the point follows BoneA alone, with 1 BoneB alone. The light is looked
            // up at this place, before toScreen, because LightOn expects positions in the
            // skeleton.
            var at = Vector2.Lerp(Vector2.Transform(point.PlaceA, worlds[point.BoneA]), Vector2.Transform(point.PlaceB, worlds[point.BoneB]), point.Share);
            if (isLit) tint = painter.Tint(color * LightOn(at));
            vertices[i] = new(Vector2.Transform(at, toScreen),
                new(uv.Left + (uv.Right - uv.Left) * point.Uv.X, uv.Bottom + (uv.Top - uv.Bottom) * point.Uv.Y), tint);
            if (i < 2) continue;
            (indices[i * 3 - 6], indices[i * 3 - 5], indices[i * 3 - 4]) = (first + i - 2, first + i - 1, first + i);
        }
    }
}
