namespace Sevens.Tests.Menus;

/// <summary>Seat assignment of devices, and lost controllers.</summary>
public sealed class DeviceTests
{
    [Theory]
    // gamepads, keyboard -> number of seats polled, the keyboard's seat
    [InlineData(0, true, 1, 0)]
    [InlineData(2, true, 3, 2)]
    [InlineData(2, false, 2, -1)]
    [InlineData(3, true, 4, 3)]
    [InlineData(4, true, 4, -1)]
    public void Whoever_types_sits_behind_the_controllers(int pads, bool keyboard, int count, int typist)
    {
        Game.Reset(new HeadlessPlatform());
        Controls.Devices.KeyboardConnected = keyboard;
        var manager = new SceneObject("Controllers").Add<controllersManager>();
        for (int i = 0; i < pads; i++)
            Controls.Devices.Connect("XInput pad " + i);
        manager.Object.Destroy();
        manager = new SceneObject("Controllers").Add<controllersManager>();

        Assert.Equal(count, manager.connectedCount);
        Assert.Equal(typist, Controls.Players.FirstOrDefault(static person => person.HasKeyboard)?.Id ?? -1);
        Assert.All(Controls.Joysticks, static pad => Assert.Contains(pad, Controls.Player(pad.Id).Joysticks));
    }

    [Theory]
    [InlineData("XInput pad 1")]
    [InlineData("Another one")]
    public void The_match_waits_for_a_lost_controller(string replacement)
    {
        var match = Play(out var pads);
        match.Seconds(2);
        Controls.Devices.Disconnect(pads[1]);
        match.Steps(2);
        var before = match.Everybody.Select(static man => man.Transform.Position).Append(match.Ball.Transform.Position).ToList();
        float clock = match.Manager.gameTime;
        match.Steps(125);
        match.Press(Key.Escape); // the pause key must not dismiss the dialog
        Assert.Equal(before, match.Everybody.Select(static man => man.Transform.Position).Append(match.Ball.Transform.Position));
        Assert.Equal(clock, match.Manager.gameTime);
        Assert.NotNull(Scenes.Find<LostController>());

        Controls.Devices.Connect(replacement);
        match.Steps(2);
        Assert.Equal(match.Manager.initialTimeScale, Time.Scale);
        Assert.Null(Scenes.Find<LostController>());
        match.Steps(25);
        Assert.NotEqual(clock, match.Manager.gameTime);
        Assert.Single(Controls.Player(1).Joysticks);
    }

    [Fact]
    public void In_the_pause_a_lost_controller_is_asked_for_and_the_pause_stays()
    {
        var match = Play(out var pads);
        match.Press(Key.Escape);
        Controls.Devices.Disconnect(pads[0]);
        match.Press(Key.Enter); // on with the keyboard
        Assert.Null(Scenes.Find<LostController>());
        Assert.True(Scenes.Find<pauseGame>()!.pausedGame);
        Assert.True(Controls.Player(0).HasKeyboard);
        match.Press(Key.Enter);
        Assert.False(Scenes.Find<pauseGame>()!.pausedGame);
    }

    /// <summary>Two players with gamepads; the keyboard has the third seat.</summary>
    private static TestMatch Play(out Joystick[] pads)
    {
        var match = TestMatch.InOpenPlay(home: 1, away: 1);
        pads = [Controls.Devices.Connect("XInput pad 0"), Controls.Devices.Connect("XInput pad 1")];
        Controls.Player(2).HasKeyboard = true;
        match.Steps(2);
        return match;
    }
}
