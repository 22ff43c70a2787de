namespace Sevens.Tests;

/// <summary>
/// Test fixture: a real match without a window. By default both sides are AI. Time only passes when the test advances
/// it.
/// </summary>
public sealed class TestMatch
{
    /// <summary>An hour. A test that waits in a loop of its own would otherwise never end.</summary>
    private const int MostSteps = 25 * 60 * 60;

    private int steps;

    /// <summary>All raised events in order, with their game time.</summary>
    public List<(float Time, string Name, int Data)> Events { get; } = [];

    /// <summary>Logged errors.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Ids of the gamepads that have rumbled.</summary>
    public List<int> Shaken { get; } = [];

    public SimpleGameManager Manager => SimpleGameManager.Instance;
    public Ball Ball => Manager.ball;
    public IEnumerable<GamePlayer> Everybody => Manager.players[0].Concat(Manager.players[1]);

    /// <summary>Loads the match scene: the teams are in position and the first phase is running.</summary>
    /// <param name="home">Number of human players on that side; they take the first seats.</param>
    /// <param name="settings">Overrides the match settings before the scene loads.</param>
    public static TestMatch Load(ulong seed = 1, int home = 0, int away = 0, Action<matchData>? settings = null)
    {
        var match = new TestMatch();
        Game.Reset(new Platform(match.Shaken));
        Football.Register();
        EventManager.Witness = (name, data) => match.Events.Add((Time.Now, name, data.intData));
        Log.Listener = line =>
        {
            if (line.StartsWith("Error", StringComparison.Ordinal))
                match.Errors.Add(line);
        };

        Chance.Seed(seed);
        QuickMatch.ChooseTeams();
        for (int i = 0; i < home + away; i++)
        {
            matchData.Instance.playersTeam[i] = i < home ? matchData.playerTeam.home : matchData.playerTeam.away;
            matchData.Instance.controllerTypes[i] = matchData.controllerType.xbox;
        }

        settings?.Invoke(matchData.Instance);
        var load = Scenes.Load(SoccerIngame.Name);
        while (!load.Done)
            match.Steps(1);
        return match;
    }

    /// <summary>A match that begins with the shoot-out. The first person at home has skipped the intro.</summary>
    public static TestMatch LoadShootOut(int home, int away = 0)
    {
        var match = Load(home: home, away: away);
        match.Manager.GoToPenalties = true;
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "pass");
        return match;
    }

    /// <summary>Like <see cref="Load"/>, but in open play, with a loose ball on the centre spot.</summary>
    public static TestMatch InOpenPlay(ulong seed = 1, int home = 0, int away = 0, Action<matchData>? settings = null)
    {
        var match = Load(seed, home, away, settings);
        match.Manager.SetState<GameManagerState_PlayOn>(null);
        match.Ball.ResetPosition();
        foreach (var player in match.Everybody)
            player.GoOn();
        return match;
    }

    /// <summary>
    /// Like <see cref="InOpenPlay"/>, but with the ball alone: no footballers, no referee, and crossing a line has no
    /// effect.
    /// </summary>
    public static TestMatch WithoutPeople()
    {
        var match = InOpenPlay();
        match.Manager.SetState<GameManagerState_Delay>(new FSMData());
        match.Manager.CurrentState!.Enabled = false;
        match.Manager.referee!.Object.Active = false;
        foreach (var player in match.Everybody)
            player.Object.Active = false;
        return match;
    }

    public GamePlayer Player(int side, int number) => Manager.players[side][number];

    /// <summary>The footballer whom that seat controls.</summary>
    public GamePlayer? DrivenBy(int person) => Everybody.FirstOrDefault(player => player.PlayerInput.GetId() == person);

    /// <summary>Gives a seat control of a footballer. Seat 0 has the keyboard.</summary>
    public GamePlayer Drive(GamePlayer player, int person = 0)
    {
        Controls.InPlay = true;
        DrivenBy(person)?.SetAIInput();
        player.SetPlayerInput(new Input_Human(person, player.team, Manager));
        player.SetState<GamePlayerState_PlayerControlled>(null);
        return player;
    }

    // ---- time

    public void Steps(int count)
    {
        if ((steps += count) > MostSteps)
            throw new TimeoutException("The test does not end.");
        for (int i = 0; i < count; i++)
            Game.AdvanceStep();
    }

    /// <summary>Advances by seconds of game time.</summary>
    public void Seconds(float seconds) => Steps((int)MathF.Round(seconds / Time.Step));

    /// <summary>Advances until the condition holds; throws after <c>limit</c> seconds.</summary>
    public void Until(Func<bool> happened, float limit = 30)
    {
        for (int left = (int)(limit / Time.Step); !happened(); left--)
        {
            if (left == 0)
                throw new TimeoutException($"It has not happened within {limit} s. The match is in {Manager?.CurrentState?.GetType().Name ?? "another scene"}.{string.Concat(Errors.Take(3).Select(error => "\n" + error))}");
            Game.AdvanceStep();
        }
    }

    // ---- input

    /// <summary>Holds a seat's stick: x to the right, y away from the camera.</summary>
    public static void Tilt(int person, float x, float y)
    {
        Controls.Player(person).Tilt("Move Horizontal", x);
        Controls.Player(person).Tilt("Move Vertical", y);
    }

    /// <summary>Presses and releases an action; the match has seen both when this returns.</summary>
    public void Tap(int person, string action)
    {
        Controls.Player(person).Press(action, true);
        Steps(1);
        Controls.Player(person).Press(action, false);
        Steps(1);
    }

    /// <summary>Short presses, one after the other.</summary>
    public void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Controls.Devices.KeyDown(key);
            Steps(1);
            Controls.Devices.KeyUp(key);
            Steps(1);
        }
    }

    /// <summary>Waits for a screen and taps the actions on it.</summary>
    public void Choose<T>(params string[] actions) where T : Component
    {
        Until(static () => Scenes.Find<T>() != null);
        Seconds(1.5f); // the screen's input delay
        foreach (string action in actions)
            Tap(0, action);
    }

    /// <summary>Switches the AI off, idles all footballers and resets the ball to the centre spot.</summary>
    public void Freeze()
    {
        IAManager.Instance.active = false;
        Ball.ResetPosition();
        foreach (var player in Everybody)
            player.Rest();
    }

    // ---- the ball

    /// <summary>Places a footballer with the ball, facing the goal he attacks. Idle footballers stay idle.</summary>
    public void GiveBall(GamePlayer player, Vector3 at)
    {
        var still = Everybody.Where(other => other != player && other.CurrentState is GamePlayerState_Iddle).ToList();
        player.Transform.Position = at;
        player.facingDirection = new Vector3(player.courtSide, 0, 0);
        player.LookAlong(player.facingDirection);
        Ball.SetPosition(at + new Vector3(0.5f * player.courtSide, 0.2f, 0));
        Ball.SetVelocity(Vector3.Zero);
        Ball.SetState<BallState_Dribbling>(FSMData.Carrier(player));
        player.GoDribbling();
        still.ForEach(other => other.Rest());
    }

    /// <summary>The goalkeeper holds the ball where he stands.</summary>
    public void GiveIntoHands(GamePlayer keeper)
    {
        Ball.SetState<BallState_Dribbling>(FSMData.Carrier(keeper, inHands: true));
        keeper.SetState<GamePlayerState_GoalKeeperGrabbing>(null);
    }

    /// <summary>Makes a footballer of that side the last toucher.</summary>
    public void TouchBall(int team) => Ball.LastPlayerTouched = Player(team, 3);

    /// <summary>Rolls the loose ball over a line, named by its layer: "Lateral", "GoalLeft", "GoalSideRight" ...</summary>
    public void SendBallOver(string line, float z = 20)
    {
        int end = line.EndsWith("Left", StringComparison.Ordinal) ? -1 : 1;
        var (from, way) = line switch
        {
            "Lateral" => (new Vector3(20, 0.2f, 38), Vector3.UnitZ),
            "GoalLeft" or "GoalRight" => (new Vector3(66 * end, 0.5f, 0), Vector3.UnitX * end),
            _ => (new Vector3(66 * end, 0.2f, z), Vector3.UnitX * end),
        };
        Ball.SetState<BallState_Loose>(null);
        Ball.SetPosition(from);
        Ball.SetVelocity(way * 25);
        var before = Manager.CurrentState;
        Until(() => Manager.CurrentState != before, limit: 2);
    }

    /// <summary>Reports a boundary trigger to the match without moving the ball.</summary>
    public void Report(string line) => Manager.OnBoundsTrigger(Scenes.FindRoot("Pitch")!.Child(line)!.Get<Collider>()!);

    /// <summary>Waits for a set-piece taker and returns the kind of restart and his side.</summary>
    public (string Restart, int Team) NextRestart()
    {
        GamePlayer? taker = null;
        Until(() => (taker = Everybody.FirstOrDefault(player => RestartOf(player) != "")) != null);
        return (RestartOf(taker!), taker!.team);
    }

    /// <summary>The restart that he is about to take, or "".</summary>
    public static string RestartOf(GamePlayer player) => player.CurrentState switch
    {
        GamePlayerState_Lateral => "throw-in",
        GamePlayerState_CornerKick or GamePlayerState_CornerKickHuman => "corner",
        GamePlayerState_PenaltyKick => "penalty",
        GamePlayerState_FreeKick => player.iidd == 0 ? "goal kick" : "free kick",
        GamePlayerState_KickOff => "kick-off",
        _ => "",
    };

    private sealed class Platform(List<int> shaken) : HeadlessPlatform
    {
        public override void Rumble(int joystick, float left, float right, float leftSeconds, float rightSeconds)
        {
            if (left + right > 0)
                shaken.Add(joystick);
        }
    }
}
