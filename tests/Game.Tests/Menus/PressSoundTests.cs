/*
 * Checks the click sounds of the menus: a tested pad press, mouse click or hint click must post
 * exactly one event from a shared list, so neither silence nor a doubled sound passes. Both tests
 * open a TestMenu and hand each action to one helper, which counts afresh. The actions build on
 * each other, so their order decides which control is hit.
 */
using static Sevens.Engine.PadButton;

namespace Sevens.Tests.Menus;

public sealed class PressSoundTests
{
    private static readonly string[] clicks =
    [
        GameEvents.TapButton, GameEvents.MoveSelection, GameEvents.MoveSelectionLower, GameEvents.UISelect, GameEvents.UICancel,
        GameEvents.UIPrevTab, GameEvents.UINextTab, GameEvents.UIPrevious, GameEvents.UINext,
    ];

    private static void AssertHeardOnce(TestMenu menu, string what, Action press)
    {
        menu.Events.Clear();
        press();
        // Both tuples carry the text, so a failure names the action: "press 2, South" with 2
        // instead of 1 was heard twice.
        Assert.Equal((what, 1), (what, menu.Events.Count(clicks.Contains)));
    }

    [Theory]
    [InlineData("screen_start", Down, South, South, East, East)] // cups, the question, and back
    [InlineData("screen_start", PadButton.Menu, Down, Right, RightShoulder, LeftShoulder, East)] // settings: a choice row and tabs
    [InlineData("screen_start", North, Down, LeftShoulder, East)] // "My team"
    [InlineData("screen_start", South, Right, East)] // the page "Play", which reads the devices itself
    [InlineData("screen_character_customization_hair", Down, South, East, East)]
    public void Every_press_on_the_pad_is_heard_once(string screen, params PadButton[] buttons)
    {
        var menu = TestMenu.Open(screen);
        foreach (var (number, button) in buttons.Index())
            AssertHeardOnce(menu, $"press {number}, {button}", () => menu.Press(button));
    }

    [Fact]
    public void Every_click_is_heard_once_also_on_a_button_with_a_sound_of_its_own()
    {
        var menu = TestMenu.Open();
        foreach (string control in new[] { "menu/shop", "shop/drinks", "offer of the day", "no" })
            AssertHeardOnce(menu, control, () => menu.Click(control));
        AssertHeardOnce(menu, "hint", () => menu.ClickHint("Back"));
    }
}
