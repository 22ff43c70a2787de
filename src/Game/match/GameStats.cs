namespace Sevens.Match;

/// <summary>
/// Match statistics (passes, shots, tackles) for the result screens. Also fills the HUD's power-up meters and raises
/// commentary events such as a hat-trick. Tuned in "content/Match/tuning.json".
/// </summary>
public sealed partial class GameStats : Component
{
    /// <summary>Fraction of the second half after which the commentator says "hurry up".</summary>
    private const float LastMinutes = 0.9f;

    private static readonly GameSlot<GameStats?> instance = new();

    // The statistics are indexed by club; the power-up meters by side of the pitch.
    public int[] Shots = new int[2];
    public int[] Passes = new int[2];
    public int[] Tackles = new int[2];
    public int[] Corners = new int[2];
    public int[] Centers = new int[2];
    public int[] Headers = new int[2];
    public int[] Pushes = new int[2];
    public int[] Penaltys = new int[2];
    public int[] Jumps = new int[2];

    public int MaxFoulsforPowerupTackle = 3;
    public int MaxToSuperShoot = 4;

    /// <summary>Seconds of running that fill a meter.</summary>
    [Tuned] public float RunningLimitTime;

    /// <summary>Sprints of a computer team fill the opponents' meter this many times faster.</summary>
    public float iaRunMultiplier = 2;

    public float OneGoalDiffMultiplier = 1.2f;
    public float TwoGoalDiffMultiplier = 1.5f;
    public float ThreeGoalDiffMultiplier = 1.75f;
    public float MoreGoalDiffMultiplier = 2;

    // The HUD widgets of the meters, indexed by side.
    public Image[] RunningBar = [];
    public Image[] TackleBar = [];
    public Image[] SuperShootBar = [];
    public Label[] RunningPercentage = [];
    public Label[] FoulsForPwUpTackleText = [];
    public Label[] FoulsForPwUpTacleMaxText = [];
    public Label[] toSuperShootText = [];
    public Label[] toSuperShootMaxText = [];

    /// <summary>Seconds for which a goalkeeper may still hold the ball, per club.</summary>
    public Label[] TimeCounterText = [];

    private readonly float[] FoulsforPwupTaclke = new float[2];
    private readonly float[] toSuperShoot = new float[2];
    private readonly int[] shownPercent = new int[2];

    // Per side: the footballer who is sprinting, and the sprint seconds counted so far.
    private readonly GamePlayer?[] Runner = new GamePlayer?[2];
    private readonly float[] RunningTime = new float[2];

    /// <summary>A pass by <c>team</c> is under way; it counts if that side touches the ball next.</summary>
    private bool passed;

    private int team;

    /// <summary>Goals in a row at the same end.</summary>
    private int HatTrickGoals;

    private int HatTrickTeam;

    /// <summary>Saves in a row by the same side.</summary>
    private int goalkeeperImpossible;

    private int goalkeeperImpossibleTeam;
    private bool HurryUpVoicePlayed;

    public static GameStats Instance => instance.Value!;

    private static SimpleGameManager Manager => SimpleGameManager.Instance;

    private static bool PowerUpsAreOff => !matchData.Instance.powerups;

    private static bool IsPowerUpActive(int side) => Manager.powerupsManager!.IsAPowerUpActive(side);

    // ---- setup and event subscriptions

    protected override void OnFirstFrame()
    {
        instance.Value = this;
        foreach (var text in FoulsForPwUpTacleMaxText)
            text.Text = MaxFoulsforPowerupTackle.ToString();
        foreach (var text in toSuperShootMaxText)
            text.Text = MaxToSuperShoot.ToString();
        if (matchData.Instance.gameMode == matchData.GameMode.intCup && IsAboutToGoHome(worldCupData.Instance))
            StartRoutine(TellLater(GameEvents.MustWin, 10));
    }

    /// <summary>True if this is the player's last group match and he is not in the top two.</summary>
    private static bool IsAboutToGoHome(worldCupData cup)
    {
        var group = cup.countries[0].row;
        return group[0].instancia == worldCupData.cupState.tercerPartido && Array.IndexOf(cup.calculate(group), 0) >= 2;
    }

    protected override void OnEnabled() => Subscribe(EventManager.StartListening);

    protected override void OnDisabled() => Subscribe(EventManager.StopListening);

    private void Subscribe(Action<string, Action<EventData>, string> change)
    {
        if (Manager.Exists() && Manager.tutorial)
            return;
        change(GameEvents.Welcome, OnWelcome, "");
        change(GameEvents.Pass, OnPass, "");
        change(GameEvents.Lobbing, OnPass, "");
        change(GameEvents.PlayerTouch, OnPlayerTouch, "");
        change(GameEvents.GoalkeeperClear, OnGoalkeeperSave, "");
        change(GameEvents.Shoot, OnShoot, "");
        change(GameEvents.SlideTackle, OnSlideTackle, "");
        change(GameEvents.Goal, OnGoal, "");
        change(GameEvents.Corner, OnCorner, "");
        change(GameEvents.Smoke, OnRun, "");
        change(GameEvents.PushHit, OnPushHit, "");
        change(GameEvents.FirstTimeEnd, OnFirstTimeEnd, "");
        change(GameEvents.Tack, OnMiniTackle, "");
        change(GameEvents.Center, OnCenter, "");
        change(GameEvents.Header, OnPlayerHeader, "");
        change(GameEvents.Jump, OnJump, "");
        change(GameEvents.Time, OnTime, "");
    }

    // ---- counters

    private void OnWelcome(EventData data)
    {
        foreach (int[] counter in new[] { Shots, Passes, Tackles, Corners, Centers, Headers, Pushes, Penaltys, Jumps })
            Array.Clear(counter);
        foreach (float[] meter in new[] { RunningTime, FoulsforPwupTaclke, toSuperShoot })
            Array.Clear(meter);
        Array.Clear(Runner);
        HatTrickGoals = 0;
        foreach (var bars in new[] { RunningBar, TackleBar, SuperShootBar })
        {
            foreach (var bar in bars)
                bar.Fill = 0;
        }
    }

    private static void Count(int[] counter, int side) => counter[Manager.ClubOf(side)]++;

    private void OnPass(EventData data)
    {
        passed = true;
        team = data.gamePlayer!.team;
    }

    private void OnPlayerTouch(EventData data)
    {
        if (passed && data.gamePlayer!.team == team)
            Count(Passes, team);
        passed = false;
    }

    private void OnShoot(EventData data)
    {
        if (Manager.CurrentState is not GameManagerState_PenaltiesOn)
            Count(Shots, data.gamePlayer!.team);
    }

    private void OnCorner(EventData data) => Count(Corners, data.intData);

    private void OnCenter(EventData data) => Count(Centers, data.gamePlayer!.team);

    private void OnPlayerHeader(EventData data) => Count(Headers, data.gamePlayer!.team);

    private void OnJump(EventData data) => Count(Jumps, data.gamePlayer!.team);

    private void OnTime(EventData data)
    {
        if (data.intData > 0 && TimeCounterText.Length > 0)
            TimeCounterText[Manager.ClubOf(data.gamePlayer!.team)].Text = data.intData.ToString();
    }

    // ---- tackles and saves fill the opponents' meters

    private void OnSlideTackle(EventData data)
    {
        Count(Tackles, data.gamePlayer!.team);
        OnMiniTackle(data);
    }

    private void OnMiniTackle(EventData data)
    {
        var tackler = data.gamePlayer!;
        if (Manager.ClubOf(tackler.team) == matchData.Instance.OwnClub)
            PlayerProgressData.newTackle();
        Charge(FoulsforPwupTaclke, MaxFoulsforPowerupTackle, FoulsForPwUpTackleText, TackleBar, tackler);
    }

    private void OnPushHit(EventData data)
    {
        var pusher = data.gamePlayer!;
        Count(Pushes, pusher.team);
        Charge(FoulsforPwupTaclke, MaxFoulsforPowerupTackle, FoulsForPwUpTackleText, TackleBar, pusher);
    }

    private void OnGoalkeeperSave(EventData data)
    {
        var goalkeeper = data.gamePlayer!;
        if (goalkeeper.team != goalkeeperImpossibleTeam)
        {
            goalkeeperImpossible = 0;
            goalkeeperImpossibleTeam = goalkeeper.team;
        }

        if (++goalkeeperImpossible == 3)
        {
            goalkeeperImpossible = 0;
            EventManager.TriggerEvent(GameEvents.GoalkeeperImpossible);
        }

        if (Manager.CurrentState is not (GameManagerState_PenaltiesOn or GameManagerState_PenalTopDown))
            Charge(toSuperShoot, MaxToSuperShoot, toSuperShootText, SuperShootBar, goalkeeper);
    }

    /// <summary>Adds one step to a meter. A full meter resets and grants no power-up; this is kept on purpose.</summary>
    /// <param name="cause">The tackler or goalkeeper; his opponents' meter is filled.</param>
    private void Charge(float[] meter, int capacity, Label[] texts, Image[] bars, GamePlayer cause)
    {
        int side = cause.otherteam;
        if (PowerUpsAreOff || IsPowerUpActive(side))
            return;
        meter[side] += goalsMultiplier(side);
        if (meter[side] >= capacity)
            meter[side] = 0;
        if (texts.Length > 0)
            texts[side].Text = MathF.Round(meter[side]).ToString();
        if (bars.Length > 0)
            bars[side].Fill = meter[side] / capacity;
    }

    /// <summary>Catch-up factor: the meters of the trailing side fill faster.</summary>
    private float goalsMultiplier(int side) => (Manager.GoalsOf(1 - side) - Manager.GoalsOf(side)) switch
    {
        <= 0 => 1,
        1 => OneGoalDiffMultiplier,
        2 => TwoGoalDiffMultiplier,
        3 => ThreeGoalDiffMultiplier,
        _ => MoreGoalDiffMultiplier,
    };

    // ---- sprinting fills the opponents' meter too

    private static bool Counts(Human runner) => runner.GetCurrentState() is GamePlayerState_PlayerControlled or GamePlayerState_Dribbling or GamePlayerState_Chase;

    private void OnRun(EventData data)
    {
        if (data.human is not GamePlayer { iidd: > 0 } runner || PowerUpsAreOff || !Counts(runner) || IsPowerUpActive(runner.otherteam))
            return;
        runner.isTeamIA = Manager.IsTeamIA(runner.team);
        Runner[runner.team] = runner;
    }

    protected override void OnFrame()
    {
        HurryUp();
        if (PowerUpsAreOff)
            return;
        for (int slot = 0; slot < 2; slot++)
        {
            if (Runner[slot] is not { } runner)
                continue;
            if (!runner.mover.isRunning || !Counts(runner))
                Runner[slot] = null;
            else if (!IsPowerUpActive(runner.otherteam))
                ChargeByRunning(slot, runner);
        }
    }

    private void ChargeByRunning(int slot, GamePlayer runner)
    {
        int side = runner.otherteam;
        RunningTime[slot] += (runner.isTeamIA ? iaRunMultiplier : 1) * Time.Delta * goalsMultiplier(side);
        if (RunningTime[slot] > RunningLimitTime)
            RunningTime[slot] = 0;
        if (RunningBar.Length == 0)
            return;
        float fill = RunningTime[slot] / RunningLimitTime;
        RunningBar[side].Fill = fill;
        int percent = (int)MathF.Round(100 * fill);
        if (percent == shownPercent[side] || RunningPercentage.Length == 0)
            return;
        shownPercent[side] = percent;
        RunningPercentage[side].Text = percent.ToString();
    }

    private void HurryUp()
    {
        if (Manager.gameTime == 0)
            HurryUpVoicePlayed = false;
        if (HurryUpVoicePlayed || !Manager.isSecondTime || Manager.gameTime <= LastMinutes * Manager.GetRealTotalTime(1))
            return;
        HurryUpVoicePlayed = true;
        EventManager.TriggerEvent(GameEvents.HurryUpVoice);
    }

    // ---- goals

    private void OnGoal(EventData data)
    {
        int end = data.intData;
        goalkeeperImpossible = 0;
        HatTrickGoals = end == HatTrickTeam ? HatTrickGoals + 1 : 1;
        HatTrickTeam = end;
        if (Manager.score is [2, 0] or [0, 2])
            EventManager.TriggerEvent(GameEvents.OnlyOneTeamIsPlaying, intData: end);
        if (HatTrickGoals == 3)
            EventManager.TriggerEvent(GameEvents.HatTrick, intData: end);
        if (Manager.powerupsManager!.IsPowerUpActive<PowerUp_SuperShoot>(end))
            EndPowerUpShoot(data.gamePlayer!, end);
    }

    // ---- half-time: the per-side values swap along with the teams

    private void OnFirstTimeEnd(EventData data)
    {
        passed = false; // after the change of sides the next touch would count for the wrong club
        Array.Reverse(RunningTime);
        Array.Reverse(FoulsforPwupTaclke);
        Array.Reverse(toSuperShoot);
        Array.Clear(Runner);
        Array.Reverse(shownPercent);
        foreach (var shown in new object[][] { RunningBar, TackleBar, SuperShootBar, RunningPercentage, FoulsForPwUpTackleText, toSuperShootText })
            Array.Reverse(shown); // the widgets stay under each club's name on the HUD
        HatTrickTeam = 1 - HatTrickTeam;
        goalkeeperImpossibleTeam = 1 - goalkeeperImpossibleTeam;
        StartRoutine(TellIfManyGoals());
    }

    private static IEnumerator<Wait> TellIfManyGoals()
    {
        yield return Wait.RealSeconds(7);
        if (Manager.score[0] > 1 && Manager.score[1] > 1)
            EventManager.TriggerEvent(GameEvents.MatchIncredible);
    }

    private static IEnumerator<Wait> TellLater(string what, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        EventManager.TriggerEvent(what);
    }

    public void EndPowerUpShoot(GamePlayer player, int side) => Manager.powerupsManager!.endPowerUp<PowerUp_SuperShoot>(side);
}
