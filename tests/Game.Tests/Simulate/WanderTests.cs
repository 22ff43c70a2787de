/*
 * Lets a seeded wanderer operate the menus and judges the report it returns. One test expects no
 * faults with various input devices, one expects identical runs from identical seeds, and one
 * damages the menu to prove that faults are noticed at all. They share Wander, which turns a
 * command line into options and passes on a callback for preparing the run.
 */
using Sevens.Simulate;

namespace Sevens.Tests.Simulate;

public sealed class WanderTests
{
    private static WanderReport Wander(string words, ulong seed = 1, Action? prepare = null) => Wanderer.Run(Options.Read(words.Split(' '))!, seed, prepare);

    [Theory]
    [InlineData("--wander 400 --device pad --store test", 1)]
    [InlineData("--wander 400 --device keys", 2)]
    [InlineData("--wander 400 --device mouse", 3)]
    [InlineData("--wander 400 --device keys --idle-pads 3", 5)]
    [InlineData("--wander 400 --device pad --idle-pads 1 --hotplug", 6)]
    public void A_stranger_at_the_buttons_meets_no_fault(string words, ulong seed)
    {
        var report = Wander(words, seed);
        // The message holds the command line and seed that repeat the failed run.
        Assert.True(report.Faults.Count == 0, $"tools/simulate {words} --seed {seed} --trace\n{string.Join('\n', report.Faults)}");
        // A run stuck before the menu could also be free of faults, so the start screen must have
        // been reached.
        Assert.Contains("screen_start", report.Screens);
    }

    [Fact]
    public void The_same_seed_gives_the_same_run()
    {
        // Both runs share one process, so state left behind by the first would show as a
        // difference. The event names reveal deviations that the report alone might hide.
        Assert.Equal(Run(), Run());

        static string Run()
        {
            var log = new List<string>();
            var report = Wander("--wander 200", 4, () => EventManager.Witness = (name, _) => log.Add(name));
            return System.Text.Json.JsonSerializer.Serialize(report) + string.Join(' ', log);
        }
    }

    [Theory]
    [InlineData("a button without an action", "\"menu/play\" has no target")]
    [InlineData("a button to a missing screen", "\"menu/play\" has no target")]
    [InlineData("a missing text", "There is no text \"menu/gone\"")]
    [InlineData("a debt", "coins is negative")]
    [InlineData("no usable control", "Nothing has the focus")]
    public void A_game_broken_on_purpose_fails_the_run(string damage, string fault)
    {
        var report = Wander("--wander 15 --device keys", prepare: () =>
        {
            // The first scene is replaced by one that goes straight to the start screen, so that
            // even this short run meets the damage.
            Scenes.Register(Football.FirstScene, static _ => Scenes.Load("screen_start"));
            GlobalFlags.SetFlag(GlobalFlags.flagtype.showedSurpriseOrCoins, "");
            MenuScene.Extend(ComponentUIID.main_buttons, Break);
        });
        Assert.Contains(report.Faults, line => line.Contains(fault));

        // Called when the main buttons are built. The damage is done to the live controls, and
        // other faults may be reported beside the expected one.
        void Break(MenuPiece piece)
        {
            var play = piece.Find<Button>("menu/play");
            switch (damage)
            {
                case "a button without an action": play.Clicked = new ActionList(); break;
                case "a button to a missing screen": play.Object.Add<GoToScreenUI>(static it => it.gotoScreen = "screen_gone"); break;
                case "a missing text": play.Object.GetBelow<Label>(hidden: true)!.Key = "menu/gone"; break;
                case "a debt": PlayerSaveData.Instance.coins = -1; break;
                // Takes the whole content away while the handler on the root stays, so its Back
                // button exists but cannot be focused.
                default: piece.Root.Add<PopUpSelectButtonHandler>().Back = play; piece.Content.Active = false; break;
            }
        }
    }
}
