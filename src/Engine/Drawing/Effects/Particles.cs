using System.Numerics;
using Velmorra.Engine.Animation;

namespace Velmorra.Engine.Drawing;

/// <summary>Plays the particle effect that a recipe describes. Scaling or turning the object scales and turns the whole effect.</summary>
public sealed class Particles : Visual, IMoves
{
    readonly ParticleRecipe recipe;
    readonly ParticleEmitter emitter;
    readonly ParticleCloud cloud;
    readonly bool playsAtOnce;

    public Particles(ParticleRecipe recipe) : this(recipe, recipe.PlaysAtOnce) { }

    Particles(ParticleRecipe recipe, bool playsAtOnce)
    {
        this.recipe = recipe;
        this.playsAtOnce = playsAtOnce;
        Name = recipe.Name;
        Blend = recipe.Additive ? Graphics.Blend.Additive : Graphics.Blend.Normal;
        cloud = new(recipe);
        emitter = new(recipe, cloud);
        // Requests the pictures now, so that they are ready for the first burst.
        UseSprites(recipe.Sprites);
        foreach (var child in recipe.Children) Children.Add(new Particles(child, playsAtOnce || child.PlaysAtOnce));
        SortingOrder = recipe.Order;
    }

    /// <summary>Whether the effect plays at normal speed, whatever the time scale of the game.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>Whether the effect isn't over yet: it or one of its children still shows particles, or will create some.</summary>
    public bool IsPlaying
    {
        get
        {
            if (emitter.IsOn || cloud.Count > 0) return true;
            foreach (var child in Children)
                if (child is Particles { IsPlaying: true }) return true;
            return false;
        }
    }

    /// <summary>Replaces the pictures of the recipe, for all particles that appear from now on.</summary>
    public void UseSprites(params string[] names) => emitter.UseSprites(names);

    /// <summary>Starts the effect. Does nothing if it is already creating particles, or if its object isn't active.</summary>
    public void Play()
    {
        foreach (var child in Children) (child as Particles)?.Play();
        if (emitter.IsOn || !IsRunning) return;
        emitter.Start(this);
        AnimationStep.Effects.Add(this);
        Picture.Changed();
    }

    /// <summary>Stops creating particles. Those that are already visible stay until their time is up.</summary>
    public void Stop()
    {
        foreach (var child in Children) (child as Particles)?.Stop();
        emitter.IsOn = false;
    }

    /// <summary>Removes all visible particles. An effect that hasn't been stopped goes on creating new ones.</summary>
    public void Clear()
    {
        foreach (var child in Children) (child as Particles)?.Clear();
        cloud.Clear();
        Picture.Changed();
    }

    public void Restart()
    {
        Stop();
        Clear();
        Play();
    }

    /// <summary>The sorting order of the effect. A change moves its children too, which keep their order relative to it.</summary>
    public override int SortingOrder
    {
        get => base.SortingOrder;
        set
        {
            base.SortingOrder = value;
            foreach (var child in Children)
                if (child is Particles further) further.SortingOrder = value + further.recipe.Order;
        }
    }

    /// <summary>Whether the effect is drawn in the tree order of its canvas, like a control, instead of by its own order.</summary>
    public bool InCanvas { get; init; }

    protected internal override bool FollowsCanvas => InCanvas || Parent is Particles { FollowsCanvas: true };
    protected internal override bool AboveEqualOrder => !FollowsCanvas;
    internal override Outlook Outlook => new(Reach: 420, Alpha: 1);

    bool IMoves.IsListed { get; set; }

    bool IMoves.MoveOn()
    {
        if (!IsRunning) return false;
        float time = IsUnscaled ? Time.UnscaledDelta : Time.Delta;
        float unit = recipe.IsAttached ? 1 : WorldScale.Y;
        if (cloud.Count > 0) Picture.Changed();
        cloud.MoveOn(time, unit);
        emitter.MoveOn(this, time);
        if (cloud.Count > 0) Picture.Changed();
        return emitter.IsOn || cloud.Count > 0;
    }

    protected internal override void Draw(Painter painter)
    {
        if (cloud.Count == 0) return;
        if (recipe.IsAttached) cloud.Draw(painter, painter.ToScreen);
        else if (Matrix3x2.Invert(World, out var toLocal)) cloud.Draw(painter, toLocal * painter.ToScreen);
    }

    protected override void OnRunningChanged()
    {
        if (IsRunning && playsAtOnce) Play();
        if (IsRunning) return;
        emitter.IsOn = false;
        cloud.Clear();
    }
}
