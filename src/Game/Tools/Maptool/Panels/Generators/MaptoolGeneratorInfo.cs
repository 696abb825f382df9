using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A kind that the level's sources drop: how often, how many in all, and whether the picked source drops it.</summary>
public sealed class MaptoolGeneratorInfo : Rect
{
    /// <summary>Where the columns begin, for the line above them.</summary>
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

    /// <summary>Whether the picked source drops it.</summary>
    public bool isActive { get; private set; } = true;

    public int GetGenerateRatio() => inputRatio.GetValue();
    public void SetGenerateRatio(int ratio) => inputRatio.SetText(ratio);

    /// <summary>-1 for as many as it takes.</summary>
    public int GetGenerateLimit() => inputLimit.GetValue();
    public void SetGenerateLimit(int limit) => inputLimit.SetText(limit);

    /// <summary>Whether the board may be filled with it at the start.</summary>
    public bool GetFirstGenerateOn() => toggleFirstGenerate.IsSelected;
    public void SetFirstGenerateOn(bool isOn) => toggleFirstGenerate.IsSelected = isOn;

    public void OnClickActive() => SetActiveBlock(!isActive);

    public void SetActiveBlock(bool isOn)
    {
        isActive = imageActive.Active = isOn;
        buttonActive.Skin = isOn ? Look.Green : Look.Groove;
    }

    /// <summary>Without a picked source there is nothing to allow.</summary>
    public void SetHasSource(bool hasSource) => buttonActive.Interactable = hasSource;

    /// <summary>Its share of all that the picked source drops.</summary>
    public void ShowProbability(long total)
    {
        int percent = isActive && total != 0 ? (int)((float)GetGenerateRatio() / total * 100) : 0;
        textProbability.Text = string.Create(CultureInfo.InvariantCulture, $"{percent}%");
    }

    /// <summary>"N:R:10:-1:1"</summary>
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{BlockKey.ToString(BlockInfo)}:{GetGenerateRatio()}:{GetGenerateLimit()}:{(GetFirstGenerateOn() ? 1 : 0)}");

    void Put(Rect control, float x)
    {
        control.Anchors = Anchors.Left;
        control.X = x + control.Width / 2;
        Children.Add(control);
    }
}
