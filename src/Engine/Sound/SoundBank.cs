using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Velmorra.Engine.Sound;

/// <summary>
/// Holds all sounds of a sound book. They are generated on worker threads while the game runs: effects at once, music when it is asked
/// for. Only the last two pieces of music stay in memory.
/// </summary>
sealed partial class SoundBank
{
    const int KeptMusic = 2;

    readonly SoundBook book;
    readonly Dictionary<string, Clip> clips = [];
    readonly CancellationTokenSource closing = new();

    /// <summary>The pieces of music that are in memory or being generated, the last one asked for at the end.</summary>
    readonly List<(string Name, Task Making, CancellationTokenSource Cancel)> music = [];

    /// <summary>Ends when all effects are made.</summary>
    public Task Making { get; }

    public SoundBank(SoundBook book)
    {
        this.book = book;
        foreach (string name in book.Sounds) clips[name] = new Clip(book.Recipes[name]);
        foreach (string name in book.Music) clips[name] = new Clip();
        Making = Task.Run(MakeSounds);
    }

    public Clip? Find(string name) => clips.GetValueOrDefault(name) ?? clips.GetValueOrDefault(AnyNumber().Replace(name, "#"));

    /// <summary>Generates a piece of music, unless it is in memory. The task ends when it can be played.</summary>
    public Task Prepare(string name)
    {
        if (!clips.TryGetValue(name, out var clip) || !clip.IsMusic) return Task.CompletedTask;
        int known = music.FindIndex(piece => piece.Name == name);
        var piece = known >= 0 ? music[known] : Make(name, clip);
        if (known >= 0) music.RemoveAt(known);
        music.Add(piece);
        while (music.Count > KeptMusic) LetGo();
        return piece.Making;
    }

    public void Close() => closing.Cancel();

    (string Name, Task Making, CancellationTokenSource Cancel) Make(string name, Clip clip)
    {
        var cancel = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
        return (name, Task.Run(() => MakeMusic(name, clip, cancel.Token)), cancel);
    }

    void LetGo()
    {
        var (name, _, cancel) = music[0];
        music.RemoveAt(0);
        cancel.Cancel();
        clips[name].Empty();
    }

    void MakeMusic(string name, Clip clip, CancellationToken cancelled)
    {
        try
        {
            var (stereo, restart) = book.MakeMusic(name, cancelled);
            clip.Fill([stereo], restart, cancelled);
        }
        catch (OperationCanceledException) { }
    }

    void MakeSounds()
    {
        // Each worker takes one name at a time. In larger portions, the sounds that take longest could all go to the same worker.
        var names = Partitioner.Create(book.Sounds, EnumerablePartitionerOptions.NoBuffering);
        // Half of the processors stay free for the game, which is already showing frames.
        var workers = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        Parallel.ForEach(names, workers, name =>
        {
            if (!closing.IsCancellationRequested) clips[name].Fill(book.MakeTakes(name));
        });
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex AnyNumber();
}
