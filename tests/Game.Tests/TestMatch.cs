namespace Sevens.Tests;

/// <summary>
/// A real match without a window, and what tests do with it. Without people both sides are the computer's.
/// Time only passes when a test lets it.
/// </summary>
public sealed class TestMatch
{
    /// <summary>What was told to everybody, in order, with the match's game time.</summary>
    public List<(float Time, string Name, int Data)> Events { get; } = [];

    /// <summary>Faults that the game only writes down.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Controllers that have shaken, by their ids.</summary>
    public List<int> Shaken { get; } = [];

    public SimpleGameManager Manager => SimpleGameManager.Instance;
    public Ball Ball => Manager.ball;
    public IEnumerable<GamePlayer> Everybody => Manager.players[0].Concat(Manager.players[1]);

    /// <summary>The scene has just appeared: teams stand on their places, the first phase runs.</summary>
    /// <param name="home">People who play for that side, with the first input players.</param>
    /// <param name="settings">Has the last word on what the menus would have chosen.</param>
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
            Game.AdvanceStep();
        return match;
    }

    /// <summary>As <see cref="Load"/>, but the ball is free on the centre spot, everybody may take it, and the clock runs.</summary>
    public static TestMatch InOpenPlay(ulong seed = 1, int home = 0, int away = 0, Action<matchData>? settings = null)
    {
        var match = Load(seed, home, away, settings);
        match.Manager.SetState<GameManagerState_PlayOn>(null);
        match.Ball.ResetPosition();
        foreach (var player in match.Everybody)
            player.GoOn();
        return match;
    }

    /// <summary>As <see cref="InOpenPlay"/>, but the ball is alone, and wherever it goes nothing follows from it.</summary>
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

    /// <summary>Whom a person drives.</summary>
    public GamePlayer? DrivenBy(int person) => Everybody.FirstOrDefault(player => player.PlayerInput.GetId() == person);

    /// <summary>A person takes him over; the keyboard is the first one's.</summary>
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
        for (int i = 0; i < count; i++)
            Game.AdvanceStep();
    }

    /// <summary>Of game time.</summary>
    public void Seconds(float seconds) => Steps((int)MathF.Round(seconds / Time.Step));

    /// <summary>Lets time pass until something has happened; a match that never gets there is a fault.</summary>
    public void Until(Func<bool> happened, float limit = 30)
    {
        for (int left = (int)(limit / Time.Step); !happened(); left--)
        {
            if (left == 0)
                throw new TimeoutException($"It has not happened within {limit} s. The match is in {Manager?.CurrentState?.GetType().Name ?? "another scene"}.{string.Concat(Errors.Take(3).Select(error => "\n" + error))}");
            Game.AdvanceStep();
        }
    }

    // ---- people

    /// <summary>He pushes his stick and holds it there: x to the right, y away from the camera.</summary>
    public static void Tilt(int person, float x, float y)
    {
        Controls.Player(person).Tilt("Move Horizontal", x);
        Controls.Player(person).Tilt("Move Vertical", y);
    }

    /// <summary>A short press, seen by the match when this returns.</summary>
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

    /// <summary>Waits for a screen and presses what it takes there.</summary>
    public void Choose<T>(params string[] actions) where T : Component
    {
        Until(static () => Scenes.Find<T>() != null);
        Seconds(1.5f); // at first it hears nobody
        foreach (string action in actions)
            Tap(0, action);
    }

    /// <summary>Nobody moves by himself any more, and the ball lies dead on the centre spot.</summary>
    public void Freeze()
    {
        IAManager.Instance.active = false;
        Ball.ResetPosition();
        foreach (var player in Everybody)
            player.Rest();
    }

    // ---- the ball

    /// <summary>He stands there with the ball at his feet, looking at the goal he attacks. Whoever was held still stays so.</summary>
    public void GiveBall(GamePlayer player, Vector3 at)
    {
        var still = Everybody.Where(other => other != player && other.CurrentState is GamePlayerState_Iddle).ToList();
        player.Transform.Position = at;
        player.facingDirection = new Vector3(player.courtSide, 0, 0);
        player.LookAlong(player.facingDirection);
        Ball.SetPosition(at + new Vector3(0.5f * player.courtSide, 0.2f, 0));
        Ball.SetVelocity(Vector3.Zero);
        Ball.SetState<BallState_Dribbling>(new FSMData(player));
        player.GoDribbling();
        still.ForEach(other => other.Rest());
    }

    /// <summary>Somebody of that side has touched it last.</summary>
    public void TouchBall(int team) => Ball.LastPlayerTouched = Player(team, 3);

    /// <summary>The loose ball rolls over a line, named as its layer: "Lateral", "GoalLeft", "GoalSideRight" ...</summary>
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

    /// <summary>The match believes that the ball has met a line, wherever it is.</summary>
    public void Report(string line) => Manager.OnBoundsTrigger(Scenes.FindRoot("Pitch")!.Child(line)!.Get<Collider>()!);

    /// <summary>Waits until somebody has the ball for a set piece, and tells which and whose.</summary>
    public (string Restart, int Team) NextRestart()
    {
        GamePlayer? taker = null;
        Until(() => (taker = Everybody.FirstOrDefault(player => RestartOf(player) != "")) != null);
        return (RestartOf(taker!), taker!.team);
    }

    /// <summary>What he is about to take, or nothing.</summary>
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
