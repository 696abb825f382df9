using Xunit;

namespace Velmorra.Tests.Graphics;

/// <summary>A test that draws without a display, which only Linux can.</summary>
public sealed class OffscreenFactAttribute : FactAttribute
{
    public OffscreenFactAttribute()
    {
        if (!OperatingSystem.IsLinux()) Skip = "Pictures are drawn without a display only on Linux";
    }
}
