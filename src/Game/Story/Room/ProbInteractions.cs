using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Story;

/// <summary>The state of a place in a room that can be tapped: on or off, or changed for good.</summary>
public sealed class ProbInteraction
{
    public int episode;
    public int idx;
    public int bone;
    public bool interaction;
}

/// <summary>The states of all places that can be tapped, as they are stored.</summary>
public sealed class PacketProbInteraction
{
    public List<ProbInteraction> interactionInfo = [];
}

/// <summary>Stores the states of all places in the rooms that can be tapped. They are kept on this device only.</summary>
static class ProbInteractions
{
    const string SaveKey = "episodeInteraction";

    static PacketProbInteraction? saved;

    static ProbInteractions() => GameLoop.OnReset(Forget);

    static PacketProbInteraction Saved => saved ??= SavedRecord.Read<PacketProbInteraction>(SaveKey);

    public static ProbInteraction? Find(int episode, int idx, int bone) =>
        Saved.interactionInfo.Find(one => one.episode == episode && one.idx == idx && one.bone == bone);

    public static void Save(int episode, int idx, int bone, bool interaction)
    {
        if (Find(episode, idx, bone) is { } known) known.interaction = interaction;
        else Saved.interactionInfo.Add(new() { episode = episode, idx = idx, bone = bone, interaction = interaction });
        Preferences.SetString(SaveKey, Json.Write(Saved));
        Preferences.FlushInBackground();
    }

    /// <summary>Drops what was read from the disk. Each lobby reads it anew.</summary>
    public static void Forget() => saved = null;
}
