/*
 * Raises one event in a match with a person on each side and checks which gamepads rumble, in
 * order and within the same call.
 */
namespace Sevens.Tests.Presentation;

public sealed class VibrationTests
{
    [Theory]
    // offender's club, half, event -> the gamepads that rumble
    [InlineData(0, 1, "pushhit", new[] { 1 })]
    [InlineData(1, 1, "pushhit", new[] { 0 })]
    [InlineData(0, 2, "pushhit", new[] { 1 })]
    [InlineData(1, 2, "penalty", new[] { 0 })]
    [InlineData(0, 2, "goalpost", new[] { 0, 1 })]
    public void People_feel_what_happens_to_their_men(int club, int half, string what, int[] shaken)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        for (int i = 0; i < 2; i++)
            Controls.Player(i).Assign(Controls.Devices.Connect("XInput pad " + i));
        // After the change of sides, ClubOf has to find the offender's new side, so club 0 still
        // shakes pad 1.
        if (half == 2)
            match.Manager.StartSecondTime();
        match.Steps(2);
        // Drops earlier rumbles, which would otherwise count as an answer to the event.
        match.Shaken.Clear();
        EventManager.TriggerEvent(what, match.Player(match.Manager.ClubOf(club), 3), intData: 1);
        Assert.Equal(shaken, match.Shaken);
    }
}
