using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A row for one kind of block that falls in: how often, how many in all, and whether the picked drop point drops it.</summary>
public sealed class MaptoolGeneratorInfo : Rect
{
    /// <summary>Where the columns begin. The line with their titles needs it too.</summary>
    public const float WeightAt = 122, LimitAt = 290, ShareAt = 476, FirstAt = 556;

    const float InputWidth = 158, Side = MaptoolLook.RowHeight;

    readonly Button buttonActive;
    readonly Image imageActive = new("Icon_Check", 36, 36) { Y = 3 };
    readonly InputControl inputRatio = new(InputWidth) { minValue = 0 }, inputLimit = new(InputWidth) { minValue = -1 };
    readonly Label textProbability = new(MaptoolLook.Text with { Align = TextAlign.Right }) { Width = 66, Height = Side };
    readonly Toggle toggleFirstGenerate = Toggle.CheckBox(Side);

    public MaptoolGeneratorInfo(Block block, ObjectContainer container, int ratio, int limit, bool firstGenerate,
        Action<MaptoolGeneratorInfo> onChange, Action<MaptoolGeneratorInfo> onDelete) : base(680, Side + 6)
    {
        BlockInfo = block;
        var icon = new MaptoolIcon(54);
        icon.ShowBlock(block, container);
        buttonActive = new(Look.Green, Side, Side)
        {
            Children = { imageActive },
            Clicked = () =>
            {
                OnClickActive();
                onChange(this);
            },
        };
        Put(buttonActive, 0);
        Put(icon, 58);
        Put(inputRatio, WeightAt);
        Put(inputLimit, LimitAt);
        Put(textProbability, ShareAt);
        Put(toggleFirstGenerate, FirstAt);
        Put(MaptoolLook.DeleteButton(() => onDelete(this)), 636);
        SetGenerateRatio(ratio);
        SetGenerateLimit(limit);
        SetFirstGenerateOn(firstGenerate);
        inputRatio.onValueChanged = inputLimit.onValueChanged = _ => onChange(this);
    }

    public Block BlockInfo { get; }

    /// <summary>Whether the picked drop point drops this kind.</summary>
    public bool isActive { get; private set; } = true;

    public int GetGenerateRatio() => inputRatio.GetValue();
    public void SetGenerateRatio(int ratio) => inputRatio.SetText(ratio);

    /// <summary>How many blocks of this kind may fall in all, or -1 for no limit.</summary>
    public int GetGenerateLimit() => inputLimit.GetValue();
    public void SetGenerateLimit(int limit) => inputLimit.SetText(limit);

    /// <summary>Whether the board may be filled with this kind at the start.</summary>
    public bool GetFirstGenerateOn() => toggleFirstGenerate.IsSelected;
    public void SetFirstGenerateOn(bool isOn) => toggleFirstGenerate.IsSelected = isOn;

    public void OnClickActive() => SetActiveBlock(!isActive);

    public void SetActiveBlock(bool isOn)
    {
        isActive = imageActive.Active = isOn;
        buttonActive.Skin = isOn ? Look.Green : Look.Groove;
    }

    /// <summary>Lets the user choose whether the picked drop point drops this kind, if one is picked.</summary>
    public void SetHasSource(bool hasSource) => buttonActive.Interactable = hasSource;

    /// <summary>Shows the share of this kind in all that the picked drop point drops.</summary>
    /// <param name="total">The weights of all kinds that it drops, added up.</param>
    public void ShowProbability(long total)
    {
        int percent = isActive && total != 0 ? (int)((float)GetGenerateRatio() / total * 100) : 0;
        textProbability.Text = string.Create(CultureInfo.InvariantCulture, $"{percent}%");
    }

    /// <summary>The row as a level stores it, like "N:R:10:-1:1": the block's key, weight, limit, and 1 if it may fill the board.</summary>
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture,
            $"{BlockKey.ToString(BlockInfo)}:{GetGenerateRatio()}:{GetGenerateLimit()}:{(GetFirstGenerateOn() ? 1 : 0)}");

    void Put(Rect control, float x)
    {
        control.Anchors = Anchors.Left;
        control.X = x + control.Width / 2;
        Children.Add(control);
    }
}
