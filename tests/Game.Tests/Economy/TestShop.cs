/*
 * Gives the economy tests their start: Open hands TestMenu.Open a callback that sets the store,
 * initialises the test back end and lets the caller alter the save record. The extension methods
 * then move time on or open a pop-up in the menu that Open returned.
 */
namespace Sevens.Tests.Economy;

/// <summary>Opens the menu with running services, and moves their clock.</summary>
internal static class TestShop
{
    public static PlayerSaveData Saved => PlayerSaveData.Instance;

    /// <param name="store">Null keeps the store closed.</param>
    public static TestMenu Open(Action<PlayerSaveData>? prepare = null, TestStore? store = null, string screen = "screen_start", HeadlessPlatform? platform = null) =>
        TestMenu.Open(screen, () =>
        {
            if (store != null)
                TavrelBack.Instance.Store = store;
            TestBackend.Init();
            if (prepare == null)
                return;
            // Comes before prepare, so that a test can still replace the date with its own.
            Saved.energyDate = TavrelBack.Instance.GetServerDateTimeNow();
            prepare(Saved);
        }, platform);

    public static void Pass(this TestMenu menu, TimeSpan time)
    {
        TavrelBack.Instance.MoveServiceClock(time);
        menu.Frames(2);
    }

    public static void WatchAdvert(this TestMenu menu) => menu.Seconds(9);

    public static void Show(this TestMenu menu, PopUpUIID popUp)
    {
        menu.Flow.OpenPopUp(popUp);
        menu.Settle();
    }
}
