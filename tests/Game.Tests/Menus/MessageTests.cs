/*
 * Puts a yes-or-no dialog over a menu and lets two players answer it in the same step. Making the
 * panel hides the menu, closing it brings the menu back, and only the Accept button raises the
 * count of answers.
 */
namespace Sevens.Tests.Menus;

public sealed class MessageTests
{
    [Theory]
    // two players' presses in one frame -> number of times accepted, whether the dialog has closed
    [InlineData("Select", "Select", 1, true)]
    [InlineData("UIRight", "Select", 0, true)]
    [InlineData("UIRight", "UILeft", 0, false)]
    public void The_first_answer_counts(string first, string second, int accepted, bool isOver)
    {
        Game.Reset(new HeadlessPlatform());
        Controls.Devices.Connect("XInput pad"); // two seats: the pad and the keyboard
        var canvas = Canvas.Make("Canvas").Object;
        var menu = new SceneObject("Menu", canvas);
        var controllers = new SceneObject("Controllers").Add<controllersManager>();
        int answers = 0;
        var panel = new SceneObject("Panel", canvas).Add<menumessage>(panel =>
        {
            panel.controllersMan = controllers;
            panel.defaultIsCancel = false;
            panel.Menus.Add(menu);
            panel.Accept = new SceneObject("Yes", panel.Object).Add<buttonMenu>();
            panel.Cancel = new SceneObject("No", panel.Object).Add<buttonMenu>();
            panel.Accept.ButtonAction.Add(() => answers++);
        });
        Assert.False(menu.Active);
        // Pressed before the dialog has run a step, and held during the wait. It must not count as
        // an answer, so it is released before the real presses.
        Controls.Player(0).Press("Select", true); // too early
        Wait();
        Controls.Player(0).Press("Select", false);
        Wait();

        // No step lies between the two presses. Yes is selected at first, so UIRight followed by
        // Select closes the dialog with No and zero answers, while UIRight and UILeft cancel out
        // and leave it open.
        Controls.Player(0).Press(first, true);
        Controls.Player(1).Press(second, true);
        Wait();

        Assert.Equal((accepted, isOver, !isOver), (answers, menu.Active, panel.Object.Active));
    }

    private static void Wait()
    {
        for (int i = 0; i < 20; i++)
            Game.AdvanceStep();
    }
}
