using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>A chick. The hit that frees it goes on to the floor below with all its power.</summary>
public sealed class Block_Chick : NudgedBlock
{
    public override string BlockID => "O12";
    public override Block Clone() => new Block_Chick { level = level };
    public override Sprite? GetMaptoolIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite(ParameterNumber.Text(level));
    public override void SetShape(ResourceObject visual, Int2 pos) => visual.SpriteAssistant?.SetSprite(ParameterNumber.Text(level), 0);

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        WearDown(info);
        yield break;
    }
}
