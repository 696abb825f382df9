using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Velmorra.Engine.Sound;

/// <summary>
/// The clips of a sound book, made on worker threads while the game goes on: effects all at once, music as it is asked for. Of
/// that only the last two pieces are kept.
/// </summary>
sealed partial class SoundBank
{
    const int KeptMusic = 2;

    readonly SoundBook book;
    readonly Dictionary<string, Clip> clips = [];
    readonly CancellationTokenSource closing = new();

    /// <summary>The latest at the end.</summary>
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

    /// <summary>Has a piece of music made, unless it is there. Done once it can be heard.</summary>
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
        // One by one: handed out in ranges, the long ones would end up with the same worker.
        var names = Partitioner.Create(book.Sounds, EnumerablePartitionerOptions.NoBuffering);
        // Half of the processors stay free for the frames that are shown meanwhile.
        var workers = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        Parallel.ForEach(names, workers, name =>
        {
            if (!closing.IsCancellationRequested) clips[name].Fill(book.MakeTakes(name));
        });
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex AnyNumber();
}
