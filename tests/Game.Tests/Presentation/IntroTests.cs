/*
 * Checks the screen before a match: the level badges of both sides and who may start the game. The
 * match is loaded with chosen settings and stepped until the intro state, then the screen is read
 * or a button pressed.
 */
namespace Sevens.Tests.Presentation;

public sealed class IntroTests
{
    /// <summary>
    /// The badges end at level_11, so level 12 shows that one, while 3 and 7 show their own number.
    /// </summary>
    [Theory]
    // game mode, own level, opponent's level -> badges of home and away
    [InlineData(matchData.GameMode.quickMatch, 12, 7, "level_11 level_07")]
    [InlineData(matchData.GameMode.challengeReceive, 12, 7, "level_07 level_11")]
    [InlineData(matchData.GameMode.local, 3, null, "level_03 level_03")]
    [InlineData(matchData.GameMode.seasson, 3, null, "level_03 ")]
    public void Badges_tell_how_far_both_players_have_come(matchData.GameMode mode, int own, int? opponents, string badges)
    {
        var match = TestMatch.Load(home: 1, settings: settings =>
        {
            settings.gameMode = mode;
            PlayerSaveData.Instance.lvl = own;
            var connection = new SceneObject("connection");
            // The object has to outlive the change of scene, or the intro would find no opponent.
            connection.KeepAcrossScenes();
            connection.Add<ConexionManager>().opponentInfo = opponents is { } level ? new PlayerInfoAux { lvl = level } : null;
        });
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Steps(2);
        var screen = Scenes.Find<introGameUI>()!;
        Assert.Equal(badges, $"{Name(screen.imgHome)} {Name(screen.imgAway)}");
        // The mode decides on which side the person appears, so his level may be in either text.
        Assert.Contains($"{own}", new[] { screen.lvlTextHome.Text, screen.lvlTextAway.Text });
    }

    [Fact]
    public void A_controller_that_does_not_play_may_kick_off_too()
    {
        var match = TestMatch.Load(home: 1);
        Controls.Devices.Connect("XInput pad");
        // One person plays but two controllers are connected, and the press comes from the second.
        var idle = Controls.Devices.Connect("XInput pad");
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Seconds(1);
        Controls.Devices.ButtonDown(idle, PadButton.South);
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
    }

    /// <summary>
    /// Finds the name by comparing the sprite with the twelve badges. A hidden badge gives an empty
    /// text, and an unknown sprite makes First throw.
    /// </summary>
    private static string Name(Image badge) => badge.Object.Active ? Enumerable.Range(0, 12).Select(i => $"level_{i:00}").First(name => Resources.Need<Sprite>("DivisionImages/" + name) == badge.Sprite) : "";
}
