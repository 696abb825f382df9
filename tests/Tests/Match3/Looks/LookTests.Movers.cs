namespace Velmorra.Tests.Match3;

public partial class LookTests
{
    static Needs[] Movers =>
    [
    ];
}
