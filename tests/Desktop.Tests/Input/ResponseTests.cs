/*
 * Measures how many frames lie between a press and the kick. BeginMatch brings a match into open
 * play and returns the controlled footballer; the test then gives him the ball, waits, presses and
 * looks at his state, with the keyboard or with a virtual pad. Pass advances the game by frames of
 * a sixtieth of a second.
 */
using SDL;
using Sevens.App;
using Sevens.Match;
using Sevens.Players;
using Sevens.PlayerStates;

namespace Sevens.DesktopTests.Input;

/// <summary>Input latency from the SDL event to the footballer. A press must not wait for the next 25 Hz physics step.</summary>
public sealed class ResponseTests : IDisposable
{
    private readonly WindowedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_kick_begins_within_two_frames_of_the_press(bool withController)
    {
        var pad = withController ? new VirtualPad(9) : null;
        var man = BeginMatch();
        var ball = man.manager.ball;

        // The presses fall on different moments between two steps.
        for (int wait = 3; wait < 8; wait++)
        {
            // Each round starts anew, since the kick of the round before took the ball away from
            // the dribbling state.
            man.Transform.Position = ball.Transform.Position.Flat();
            ball.SetState<Balls.BallState_Dribbling>(FSMData.Carrier(man));
            man.GoDribbling();
            // A physics step comes every 2.4 frames, so waits of 3 to 7 frames end at different
            // distances from the next one.
            Pass(wait);
            Assert.IsType<GamePlayerState_Dribbling>(man.CurrentState);

            Shoot(down: true);
            // Two frames are 33 ms, less than the 40 ms between steps, so a press that waited for
            // a step would be late in some rounds.
            Pass(2);
            Assert.IsAssignableFrom<GamePlayerState_Kicking>(man.CurrentState);
            // Taken in during the next round's wait, so that the next press is a new one.
            Shoot(down: false);
        }

        pad?.Unplug();

        void Shoot(bool down)
        {
            var type = down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP;
            if (pad == null)
                WindowedGame.Send(new SDL_Event { key = new SDL_KeyboardEvent { type = type, scancode = SDL_Scancode.SDL_SCANCODE_K, down = down } });
            else
                pad.Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST, down);
        }
    }

    /// <returns>The footballer that player 1 controls, in open play.</returns>
    private static GamePlayer BeginMatch()
    {
        Football.Register();
        QuickMatch.ChooseTeams();
        // The side and the controller of player 1 have to be chosen before the match scene loads.
        matchData.Instance.playersTeam[0] = matchData.playerTeam.home;
        matchData.Instance.controllerTypes[0] = matchData.controllerType.xbox;
        var load = Scenes.Load(SoccerIngame.Name);
        // Loading goes on over several frames, so the game has to advance for it to finish.
        while (!load.Done)
            Pass(1);

        var manager = SimpleGameManager.Instance;
        manager.SetState<GameManagerState_PlayOn>(null);
        manager.ball.ResetPosition();
        return manager.gameInput[0]!.currentPlayer!;
    }

    private static void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
            Game.AdvanceFrame(1 / 60.0);
    }
}
