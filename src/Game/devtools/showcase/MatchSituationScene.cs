/*
 * Registers scenes that start a real match and then force one situation in it. The private
 * Register chooses teams, devices and seats, builds the match and adds a Guide that holds the
 * scene's routine. Guide gets past the intro, waits for open play and for second eight, and then
 * starts the routine. The routines place men and ball, set the clock or change a state, and the
 * match code takes it from there.
 */
namespace Sevens.Showcase;

/// <summary>Situations of a real match with one person, for pictures: "Show Charge", "Show Shoot-Out" ... Each begins about 8 s after the start.</summary>
internal static class MatchSituationScene
{
    public static void Register()
    {
        Register("Charge", Charge);
        Register("Outside Arrows", StandOutside);
        Register("Throw-In", static game => SendOut(game, new Vector3(10, 0.2f, -38), -Vector3.UnitZ));
        Register("Corner", static game => SendOut(game, new Vector3(67, 0.2f, 25), Vector3.UnitX));
        // Calls Roll directly, because here side 0 must touch the ball last.
        Register("Rival's Corner", static game => Roll(game, game.players[0][3], new Vector3(-67, 0.2f, 25), -Vector3.UnitX));
        Register("Free Kick", FreeKick);
        Register("Last Attack", LastAttack);
        Register("Scorer", static game => SendIn(game, game.players[0][4]));
        Register("Own Goal", static game => SendIn(game, game.players[1][2]));
        Register("Half-Time", static game => SetClock(game, SimpleGameManager.REAL_TOTAL_TIME));
        Register("Penalty", Penalty);
        Register("Shoot-Out", static game => ShootOut(game, rounds: 0));
        Register("Won Shoot-Out", static game => ShootOut(game, rounds: 3));
        Register("Lost Match", static game => End(game, 0, 2));
        Register("Won Match", static game => End(game, 3, 1));
        Register("Drawn Match", static game => End(game, 1, 1));
        Register("Two People", static _ => WatchThem(), people: 2);
        Register("Four People", static _ => WatchThem(), people: 4);
        Register("Paused Call", PauseDuringCall);
        Register("Touch Pad", ShowTouchPad);
        Register("Simplified Touch Pad", ShowTouchPad, isSimplified: true);
    }

    /// <param name="people">The last of them has the keyboard, the others pads. They play for both sides in turn.</param>
    private static void Register(
        string name, Func<SimpleGameManager, IEnumerator<Wait>> play, bool isSimplified = false, int people = 1) => Scenes.Register("Show " + name, scene =>
    {
        // Teams, control mode and seats are settled before SoccerIngame.Build, so that the match
        // starts with them.
        QuickMatch.ChooseTeams();
        PlayerSaveData.Instance.easyController = isSimplified;
        for (int seat = 0; seat < people; seat++)
        {
            // Connects one pad fewer than there are people: for four, three pads and the keyboard.
            // Seats 0 and 2 play for home, 1 and 3 for away.
            if (seat > 0)
                Controls.Devices.Connect("XInput pad", PadKind.XInput);
            matchData.Instance.playersTeam[seat] = seat % 2 == 0 ? matchData.playerTeam.home : matchData.playerTeam.away;
        }

        // Follows the loop, as seating needs the devices and the teams.
        controllersManager.SeatEverybody();
        controllersManager.CountPeople();
        SoccerIngame.Build(scene);
        scene.Add<Guide>("Guide", guide => guide.play = play);
    }, "Models");

    private static IEnumerator<Wait> Charge(SimpleGameManager game)
    {
        var man = game.gameInput[0]!.currentPlayer!;
        // Takes the ball out of its present state before man and ball are moved. Dribbling begins
        // only when both are in place.
        game.ball.SetState<BallState_Loose>(null);
        man.Transform.Position = new Vector3(-20, 0, -30);
        game.ball.SetPosition(man.Transform.Position + new Vector3(0.5f, 0.2f, 0));
        game.ball.SetState<BallState_Dribbling>(FSMData.Carrier(man));
        man.GoDribbling();
        yield return Wait.Seconds(0.5f);
        // Pressed and not released here, so the shot keeps charging.
        Controls.Player(0).Press("shot", true);
    }

    private static IEnumerator<Wait> StandOutside(SimpleGameManager game)
    {
        // Tries three places for two seconds each. The ball is reset every time, so that play does
        // not carry it away from one place to the next.
        foreach (var place in new Vector3[] { new(-50, 0, 10), new(5, 0, -38), new(55, 0, -20) })
        {
            game.ball.SetState<BallState_OutOfBounds>(null);
            game.ball.SetPosition(new Vector3(0, 0.2f, 20));
            game.gameInput[0]!.currentPlayer!.Transform.Position = place;
            yield return Wait.Seconds(2);
        }
    }

    /// <summary>
    /// Side 1 touches the ball last, so under the rules of football the throw-in or corner goes to
    /// side 0.
    /// </summary>
    private static IEnumerator<Wait> SendOut(SimpleGameManager game, Vector3 from, Vector3 way) => Roll(game, game.players[1][3], from, way);

    /// <summary>A hard shot into the upper corner of the right goal, once the camera has arrived there.</summary>
    private static IEnumerator<Wait> SendIn(SimpleGameManager game, GamePlayer toucher)
    {
        // Out of play and stopped, the ball waits before the goal while the camera moves up.
        game.ball.SetState<BallState_OutOfBounds>(null);
        game.ball.StopBall();
        game.ball.SetPosition(new Vector3(52, 0.2f, 0));
        yield return Wait.Seconds(1.5f);
        toucher.Transform.Position = new Vector3(44, 0, 0);
        // The keeper stands at z = -3, away from the corner the shot goes to.
        game.players[1][0].Transform.Position = new Vector3(65, 0, -3);
        game.ball.SetState<BallState_Loose>(null);
        // Decides who counts as the scorer: a man of side 0 makes it a goal, one of side 1 an own
        // goal. It must be set before the ball is in.
        game.ball.LastPlayerTouched = toucher;
        game.ball.SetPosition(new Vector3(52, 0.2f, 0));
        // From x = 52 to the goal at 68.5 it takes 16.5 / 30 = 0.55 s, in which the ball moves 6 *
        // 0.55 = 3.3 sideways, leaving drag aside.
        game.ball.SetVelocity(new Vector3(30, 6, 6));
    }

    private static IEnumerator<Wait> Roll(SimpleGameManager game, GamePlayer toucher, Vector3 from, Vector3 way)
    {
        game.ball.SetState<BallState_Loose>(null);
        game.ball.LastPlayerTouched = toucher;
        game.ball.SetPosition(from);
        // The speed is 15 only if way has length 1, as the unit vectors passed in do.
        game.ball.SetVelocity(15 * way);
        yield break;
    }

    private static IEnumerator<Wait> SetClock(SimpleGameManager game, float seconds)
    {
        game.gameTime = seconds;
        // Nothing to wait for, but the yield makes this an iterator, as Guide expects. The body
        // runs when the routine is advanced, not when the method is called.
        yield break;
    }

    /// <summary>The half is over, but the ball is in the air before a goal.</summary>
    private static IEnumerator<Wait> LastAttack(SimpleGameManager game)
    {
        game.gameTime = SimpleGameManager.REAL_TOTAL_TIME;
        // Has no end of its own. Putting the ball back each frame keeps it from falling, so the
        // attack stays open while the clock is full.
        while (true)
        {
            game.ball.SetState<BallState_Loose>(null);
            game.ball.SetPosition(new Vector3(50, 5, 5));
            yield return Wait.NextFrame;
        }
    }

    private static IEnumerator<Wait> FreeKick(SimpleGameManager game)
    {
        var victim = game.players[0][4];
        // Moved first, because the free kick is given at the place where he stands.
        victim.Transform.Position = new Vector3(15, 0, 10);
        victim.SetState<GamePlayerState_Hit>(FSMData.Blow(Vector3.UnitX));
        game.OnFreeKick(victim.Transform.Position, victim.team);
        yield break;
    }

    private static IEnumerator<Wait> Penalty(SimpleGameManager game)
    {
        game.OnPenalty(game.players[0][4]);
        yield break;
    }

    /// <summary>The person kicks first: he aims to the right and charges.</summary>
    /// <param name="rounds">Rounds that are over. Only he has scored in them, so after three his next goal ends the match.</param>
    private static IEnumerator<Wait> ShootOut(SimpleGameManager game, int rounds)
    {
        game.StartSecondTime();
        game.SetState<GameManagerState_PenalTopDown>(null);
        var person = Controls.Player(0);
        person.Tilt("Vertical", 1);
        // The earlier rounds and the aim are entered only once the person's man is ready to kick.
        yield return Wait.Until(() => game.gameInput[0]!.currentPlayer!.CurrentState is GamePlayerState_PenaltyKick);
        // With rounds = 3 this enters three goals under index 1 and three failures under index 0;
        // with 0 the shoot-out starts level.
        for (int i = 0; i < rounds; i++)
        {
            game.GetPenaltiesMgr().Goal(1, true);
            game.GetPenaltiesMgr().Goal(0, false);
            game.GetPenaltiesMgr().Announce(1);
        }

        person.Tilt("Move Horizontal", 0.8f);
        yield return Wait.Seconds(2);
        person.Press("shot", true);
        // The button is held for 1.5 s to charge and the kick follows on release.
        yield return Wait.Seconds(1.5f);
        person.Press("shot", false);
    }

    /// <summary>
    /// The home goals go to score[1] and the away goals to score[0]: End(game, 3, 1) stores 3 at
    /// index 1. The score is written before the change of state, so that the end state finds it.
    /// </summary>
    private static IEnumerator<Wait> End(SimpleGameManager game, int home, int away)
    {
        (game.score[1], game.score[0]) = (home, away);
        game.SetState<GameManagerState_End>(new FSMData());
        yield break;
    }

    private static IEnumerator<Wait> WatchThem()
    {
        yield break;
    }

    private static IEnumerator<Wait> PauseDuringCall(SimpleGameManager game)
    {
        game.videoInstance.PlayVideo(4, false);
        // Lets the video get going, so that the pause falls in the middle of it.
        yield return Wait.Seconds(0.4f);
        Scenes.Find<pauseGame>()!.pausar();
    }

    /// <summary>As after a first touch, with the lessons' hints for moving and shooting.</summary>
    private static IEnumerator<Wait> ShowTouchPad(SimpleGameManager game)
    {
        var handler = game.GetTouchInputHandler()!;
        handler.pad!.Alpha = 1;
        // Both hints get the same value: shown with the full controls, hidden with the simplified
        // ones.
        handler.arrowForTutorial!.Active = handler.shootForTutorial!.Active = !game.easyMobileControllers;
        yield break;
    }

    /// <summary>Skips the intro and the kick-off.</summary>
    private sealed class Guide : Component
    {
        /// <summary>
        /// Set by Register in the callback of Add. Lead calls it at its end, so a Guide without it
        /// would fail there.
        /// </summary>
        public Func<SimpleGameManager, IEnumerator<Wait>> play = null!;

        protected override void OnFirstFrame() => StartRoutine(Lead());

        private IEnumerator<Wait> Lead()
        {
            yield return Wait.Until(static () => SimpleGameManager.Instance.CurrentState is GameManagerState_Intro);
            var game = SimpleGameManager.Instance;
            game.OnStartPressed();
            yield return Wait.Until(() => game.CurrentState is GameManagerState_PlayOn);
            // If play opens before second eight, this fills the time, so that pictures can be
            // taken at known moments. If it opens later, the routine starts at once.
            yield return Wait.Until(static () => Time.Now >= 8);
            StartRoutine(play(game));
        }
    }
}
