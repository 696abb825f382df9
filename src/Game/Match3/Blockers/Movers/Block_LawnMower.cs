using System.Globalization;
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>
/// A lawn mower that collects pieces of its colour, wherever they are crushed. When it has enough, it drives off and hits
/// every cell ahead of it. Levels write it as "U-R-5": its direction, its colour, and how many pieces it needs.
/// </summary>
public sealed partial class Block_LawnMower : CollectingBlock
{
    public enum Direction { U, D, L, R }

    static readonly Int2[][] shapes = [[(0, 0), (0, 1)], [(0, 0), (0, -1)], [(0, 0), (-1, 0)], [(0, 0), (1, 0)]];

    public Direction direction;
    bool isDriving;

    public override string BlockID => "O35";
    public override string Parameter => string.Create(CultureInfo.InvariantCulture, $"{direction}-{color}-{level}");
    public override Block Clone() => new Block_LawnMower { direction = direction, color = color, level = level };
    public override IReadOnlyList<Int2> InitialShape => shapes[(int)direction];

    /// <summary>False once the mower drives, so that it also mows the cells on which it stood.</summary>
    public override bool StopsHits => !isDriving;
    public override void OverCrush(CrushInfo info) { }

    protected override Vector3 CollectPlace => (obj!.resourceObject?.SpriteAssistant?.GetFirstSpriteRenderer() ?? obj.Object).WorldPosition;

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        var parts = parameter.Split(parameter.Contains('_') ? '_' : '-');
        if (parts[0] != "") direction = Read<Direction>(parts[0]);
        if (parts.Length > 1) color = Read<BlockColor>(parts[1]);
        if (parts.Length > 2) level = ParameterNumber.Read(parts[2]);
    }

    /// <summary>Reads the name of an enum's value, or its number. Anything else gives the first value.</summary>
    static T Read<T>(string text) where T : struct, Enum => Enum.TryParse(text, out T value) && Enum.IsDefined(value) ? value : default;

    public override void OnEnable()
    {
        base.OnEnable();
        PlayState("Idle");
    }

    protected override void OnCollected(int left)
    {
        ShowCount(left);
        Audio.Play("match_collect");
        Haptics.Play(Haptic.Light);
        CreateCollectEffect();
        if (left <= 0) obj!.Run(Crush(new(null, effectDelay: 0.6f, nearCrush: false)));
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        obj!.SetState(Transform);
        CreateCollectEffect();
        yield return Wait.Seconds(0.3f);
        info.despawnDelay = 0.8f;
        isDriving = true;
        obj.Hide();
        BoardManager.Instance.CreateActivate(obj.slot!.index, Activates.Block_LawnMower_Crush, $"{direction}-{color}", 0.55f);
        obj.Run(base.Crush(info));
    }
}
