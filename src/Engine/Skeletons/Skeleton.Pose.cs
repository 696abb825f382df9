/*
 * Computes the pose in layers. Pose starts from the bones as code has set them and the slots at
 * rest, lets each track's animation overwrite them, blends with the kept pose during a change, and
 * only then derives the world matrices and looks up attachments. Changes from outside go through
 * OwnPose and BoneMoved, which mark the pose as stale; it is recomputed in the next step, or
 * sooner when a matrix or a drawing needs it. PrepareBones must size the arrays to the data before
 * any of this.
 */
using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>Where the bones are and what the slots show.</summary>
public sealed partial class Skeleton
{
    struct SlotPose
    {
        public string Shown;
        public Color Color;
        public float Glow, Air;
        public bool IsLit;
        public Attachment? Attachment;
        /// <summary>
        /// The string for which Attachment was last looked up, kept so that FindAttachments can
        /// skip slots that still show the same.
        /// </summary>
        public string? FoundFor;
    }

    /// <summary>
    /// Code writes to own, which lasts from pose to pose, while posed is rebuilt from it each time.
    /// </summary>
    BonePose[] own = [], posed = [];
    Matrix3x2[] worlds = [];
    SlotPose[] slots = [];
    SkeletonSkin? foundIn;
    int foundVersion;
    bool isStale;

    /// <summary>Finds a bone by its name, so that code can turn the bone or follow it.</summary>
    public Bone? FindBone(string name)
    {
        int index = data == null ? -1 : Array.FindIndex(data.Bones, bone => bone.Name == name);
        return index < 0 ? null : new(this, index);
    }

    /// <summary>
    /// Makes changes of bones take effect at once. Without this call, they do so in the next animation step at the latest.
    /// </summary>
    public void UpdateBones()
    {
        if (data != null) Pose();
    }

    /// <summary>
    /// Writing through this reference doesn't mark the pose as stale; that takes a call of
    /// BoneMoved afterwards.
    /// </summary>
    internal ref BonePose OwnPose(int bone) => ref own[bone];
    internal void BoneMoved() => Wake();

    /// <summary>The matrix that turns positions on a bone into positions in the skeleton.</summary>
    internal Matrix3x2 BoneMatrix(int bone)
    {
        if (isStale) UpdateBones();
        return worlds[bone];
    }

    void PrepareBones()
    {
        own = data == null ? [] : Array.ConvertAll(data.Bones, bone => bone.Rest);
        posed = new BonePose[own.Length];
        worlds = new Matrix3x2[own.Length];
        slots = new SlotPose[data?.Slots.Length ?? 0];
        foundIn = null;
        // Keeps KeepPose from starting a transition out of a pose that these bones have never had.
        isPosed = isChanging = false;
        Wake();
    }

    void Pose()
    {
        isStale = false;
        own.CopyTo(posed, 0);
        var rest = data!.Slots;
        for (int i = 0; i < slots.Length; i++) (slots[i].Shown, slots[i].Color, slots[i].Glow) = (rest[i].Shown, rest[i].Color, 0);
        // Tracks are sorted by number, so where two set the same property, the higher number wins.
        // The stored clock is used, so a call between two steps doesn't advance the animation.
        for (int i = 0; i < tracks.Count; i++)
            if (tracks[i].Current is { } entry) Apply(entry.Animation, entry.PlaceAt(clock));
        if (isChanging) GoOver();
        isPosed = true;
        for (int i = 0; i < posed.Length; i++)
        {
            // A parent has a lower index than its children, so its matrix is already the new one
            // here. In another order, children would follow the parent's previous pose.
            int parent = data.Bones[i].Parent;
            worlds[i] = parent < 0 ? posed[i].Matrix : posed[i].Matrix * worlds[parent];
        }
        FindAttachments();
    }

    void Apply(SkeletonAnimation animation, long time)
    {
        foreach (var line in animation.Timelines)
        {
            if (line.Property.IsOfBone()) Move(line, line.At(time));
            else Dye(ref slots[line.Target], data!.Slots[line.Target].Color, line, time);
        }
    }

    /// <summary>Applies the value of an animation to a bone. It replaces a value that code has set.</summary>
    void Move(Timeline line, float value)
    {
        ref var pose = ref posed[line.Target];
        // Resetting the kept value means that the bone returns to rest, not to what code had set,
        // once no animation moves it. Offsets are added to the rest pose and scales multiply it: a
        // rest scale of 2 and a value of 1.1 give 2.2.
        ref var kept = ref own[line.Target];
        var rest = data!.Bones[line.Target].Rest;
        switch (line.Property)
        {
            case Property.X: pose.X = rest.X + value; kept.X = rest.X; break;
            case Property.Y: pose.Y = rest.Y + value; kept.Y = rest.Y; break;
            case Property.Turn: pose.Rotation = rest.Rotation + value; kept.Rotation = rest.Rotation; break;
            case Property.ScaleX: pose.ScaleX = rest.ScaleX * value; kept.ScaleX = rest.ScaleX; break;
            case Property.ScaleY: pose.ScaleY = rest.ScaleY * value; kept.ScaleY = rest.ScaleY; break;
        }
    }

    static void Dye(ref SlotPose slot, Color rest, Timeline line, long time)
    {
        // Red, green and blue multiply the rest colour, but alpha replaces it: a value of 1 makes
        // a slot opaque even if its rest alpha is 0.5.
        switch (line.Property)
        {
            case Property.Alpha: slot.Color = slot.Color with { A = line.At(time) }; break;
            case Property.Red: slot.Color = slot.Color with { R = rest.R * line.At(time) }; break;
            case Property.Green: slot.Color = slot.Color with { G = rest.G * line.At(time) }; break;
            case Property.Blue: slot.Color = slot.Color with { B = rest.B * line.At(time) }; break;
            case Property.Glow: slot.Glow = line.At(time); break;
            // The last run alone decides on the picture. While its step is negative, the slot
            // keeps the name from rest or from a track applied earlier.
            case Property.Show when line.Runs[^1].StepAt(time) is >= 0 and var name: slot.Shown = line.Names![name]; break;
        }
    }

    void FindAttachments()
    {
        bool isNew = foundIn != skin || foundVersion != (skin?.Version ?? 0);
        (foundIn, foundVersion) = (skin, skin?.Version ?? 0);
        for (int i = 0; i < slots.Length; i++)
        {
            ref var slot = ref slots[i];
            // New slots have no FoundFor, so they are searched even if there is no skin and isNew
            // is false. Comparing references is enough, since an equal name in another string only
            // costs one more search.
            if (!isNew && ReferenceEquals(slot.FoundFor, slot.Shown)) continue;
            slot.FoundFor = slot.Shown;
            // The present skin goes first, and the default skin fills in what it lacks.
            slot.Attachment = skin?.Find(i, slot.Shown) ?? data!.DefaultSkin.Find(i, slot.Shown);
            FindLight(ref slot, data!.Slots[i].Bone);
        }
    }
}
