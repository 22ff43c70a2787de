/*
 * Checks that a flag holds words separately: clearing one leaves the others standing, and setting
 * a different flag with the same word does not raise this one again.
 */
namespace Sevens.Tests.App;

public class GlobalFlagsTests
{
    [Fact]
    public void A_flag_falls_with_the_last_word()
    {
        Game.Reset();
        const GlobalFlags.flagtype flag = GlobalFlags.flagtype.accessoryChanged;
        Assert.False(GlobalFlags.CheckFlag(flag, "hair"));

        GlobalFlags.SetFlag(flag, "hair");
        GlobalFlags.SetFlag(flag, "leg");
        GlobalFlags.UnSetFlag(flag, "hair");
        Assert.Equal((false, true), (GlobalFlags.CheckFlag(flag, "hair"), GlobalFlags.CheckFlag(flag, "leg")));

        GlobalFlags.UnSetFlag(flag, "leg");
        GlobalFlags.SetFlag(GlobalFlags.flagtype.removeAdsRestored, "leg");
        Assert.False(GlobalFlags.CheckFlag(flag, "leg"));
    }
}
