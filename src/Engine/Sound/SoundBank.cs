using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Velmorra.Engine.Sound;

/// <summary>The clips of a sound book, made on worker threads while the game goes on.</summary>
sealed partial class SoundBank
{
    readonly Dictionary<string, Clip> clips = [];
    readonly CancellationTokenSource closing = new();

    /// <summary>Ends when everything is made.</summary>
    public Task Making { get; }

    public SoundBank(SoundBook book)
    {
        foreach (string name in book.Sounds) clips[name] = new Clip(isMusic: false);
        foreach (string name in book.Music) clips[name] = new Clip(isMusic: true);
        Making = Task.WhenAll(book.Music.Select(name => Task.Run(() => Make(book, name), closing.Token)).Prepend(Task.Run(() => MakeSounds(book))));
    }

    public Clip? Find(string name) => clips.GetValueOrDefault(name) ?? clips.GetValueOrDefault(AnyNumber().Replace(name, "#"));

    public void Close() => closing.Cancel();

    void MakeSounds(SoundBook book)
    {
        // One by one: handed out in ranges, the long ones would end up with the same worker.
        var names = Partitioner.Create(book.Sounds, EnumerablePartitionerOptions.NoBuffering);
        // Half of the processors stay free for the frames that are shown meanwhile.
        var workers = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        Parallel.ForEach(names, workers, name => Make(book, name));
    }

    void Make(SoundBook book, string name)
    {
        if (!closing.IsCancellationRequested) clips[name].Fill(book.Make(name, closing.Token));
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex AnyNumber();
}
