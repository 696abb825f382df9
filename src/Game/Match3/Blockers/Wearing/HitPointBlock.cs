using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A thing that wears down: direct hits take its hit points, and it leaves when none is left. Matches beside it harm most kinds too.
/// </summary>
public abstract class HitPointBlock : Blocker
{
    public override string Parameter => ParameterNumber.Text(level);

    /// <summary>The sound when the player taps the block. Empty for none.</summary>
    protected abstract string TouchSound { get; }

    /// <summary>
    /// True if the level editor shows a different icon for each number of hit points, false if one icon stands for the whole kind.
    /// </summary>
    protected virtual bool IconByLevel => false;

    public override Sprite? GetMaptoolIcon(ResourceObject? resource) =>
        IconByLevel ? resource?.SpriteAssistant?.GetSprite(Parameter) : base.GetMaptoolIcon(resource);

    /// <summary>The icon of a goal: the block as it looks on the board.</summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) =>
        resource?.SpriteAssistant?.GetSprite(Parameter) ?? base.GetMissionIcon(resource);

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        level = ReadLevel(parameter);
    }

    protected virtual int ReadLevel(string parameter) => ParameterNumber.Read(parameter);

    public override void SetShape(ResourceObject visual, Int2 pos) => visual.SpriteAssistant?.SetSprite(ParameterNumber.Text(level), 0);

    public override void OnInteract()
    {
        base.OnInteract();
        if (TouchSound != "") Audio.Play(TouchSound);
    }
}
