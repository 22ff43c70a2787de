namespace Sevens.Competitions;

/// <summary>
/// Base of the result screen's handlers, one per group of modes. The handler of the current mode fills in the score and flags,
/// dresses both captains and lets the winner cheer. The others do nothing.
/// </summary>
public abstract class ResultView : Component
{
    /// <summary>Degrees. From the front, a man on all fours is only the top of a head.</summary>
    private const float KneelingTurn = 48;

    /// <summary>Canvas units towards the middle of the screen. Otherwise a kneeling man's head and hat are cut off at the edge.</summary>
    private const float KneelingShift = 68;

    private static readonly string[] sadAnimations = ["Defeat", "Disappointed", "Yelling"];

    public Label result = null!;

    // Left and right.
    public Image flag1 = null!;
    public Image flag2 = null!;
    public FigureView figure1 = null!;
    public FigureView figure2 = null!;

    /// <summary>Optional banners. The result screen has none: its <see cref="ResultTitle"/> tells the outcome.</summary>
    public SceneObject? you_win, you_lose;

    private bool youwinyouloosevoiceplayed;

    protected static matchData Settings => matchData.Instance;

    protected static MatchResult Last => Settings.result;

    protected abstract bool HandlesMode { get; }

    /// <summary>Index of the rival's celebration in <see cref="skinner.cheerAnims"/>. By default he uses the player's.</summary>
    protected virtual int RivalCheer => PlayerSaveData.Instance.getCheer();

    // Not when enabled: the figures reset their pose then.
    protected override void OnFirstFrame()
    {
        if (HandlesMode)
            Show();
    }

    protected virtual void Show()
    {
        // The challenger always stands on the left.
        bool isOwnRight = Settings.gameMode == matchData.GameMode.challengeReceive;
        var (own, rival) = isOwnRight ? (figure2, figure1) : (figure1, figure2);
        result.Text = $"{Last.goals[0]} - {Last.goals[1]}";
        Present(Settings.homeTeam, 0, isOwnRight ? flag2 : flag1, own);
        Present(Settings.awayTeam, 1, isOwnRight ? flag1 : flag2, rival);
        FigureView.ShrinkBelowPurse(figure1, figure2);
        if (Last.HomeLead == 0)
            return;
        var (winner, loser) = Last.HomeLead > 0 ? (figure1, figure2) : (figure2, figure1);
        Celebrate(winner, winner == own ? PlayerSaveData.Instance.getCheer() : RivalCheer, loser);
    }

    /// <summary>Shows "you won" or "you lost"; a draw changes neither.</summary>
    protected void ShowOutcome()
    {
        if (Last.Lead == 0)
            return;
        you_win?.Active = Last.Lead > 0;
        you_lose?.Active = Last.Lead < 0;
    }

    /// <summary>Plays the win or lose voice, once per result screen.</summary>
    protected void SayOutcome()
    {
        if (youwinyouloosevoiceplayed)
            return;
        youwinyouloosevoiceplayed = true;
        if (HandlesMode && Last.Lead != 0)
            EventManager.TriggerEvent(Last.Lead > 0 ? GameEvents.YouWin : GameEvents.YouLose);
    }

    /// <summary>Analytics parameters of the result. A shoot-out counts as a draw here.</summary>
    protected static KvEventParameter[] ResultParameters() =>
    [
        new(KvAnalytics.PARAM_MATCH_RESULT, Last.OwnGoals > Last.RivalGoals ? "win" : Last.OwnGoals < Last.RivalGoals ? "lose" : "draw"),
        new(KvAnalytics.PARAM_SCORE_PLAYER, Last.OwnGoals),
        new(KvAnalytics.PARAM_SCORE_OPPONENT, Last.RivalGoals),
    ];

    protected static void LogAdvertOffer(string location, string mode) => TavrelBack.Instance.AnalyticsLogEvent(
        KvAnalytics.EVENT_AD_OPPORTUNITY_PRESENTED,
        [new(KvAnalytics.PARAM_AD_OPPORTUNITY_LOCATION, location), .. ResultParameters(), new(KvAnalytics.PARAM_MATCH_MODE, mode)]);

    private static void Present(matchData.Team team, int side, Image flag, FigureView figure)
    {
        var country = team.country ?? PlayerSaveData.Instance.GetCountry();
        flag.Sprite = country.LargeFlag;
        figure.dresser.initialSetupCustom(country, side, team.camiseta, team.camisetaArquero);
    }

    private static void Celebrate(FigureView winner, int cheer, FigureView loser)
    {
        string[] cheers = winner.dresser.cheerAnims;
        winner.Hold(cheers[Math.Clamp(cheer, 0, cheers.Length - 1)], fade: 0);
        string sadness = sadAnimations[Chance.Show.Int(0, sadAnimations.Length)];
        loser.PlayThenHold(sadness, "Defeat Idle");
        winner.dresser.Look(Expression.Happy);
        loser.dresser.Look(Expression.Glum);
        if (sadness != "Defeat")
            return;
        loser.Turn = MathF.CopySign(KneelingTurn, -loser.Turn); // away from the buttons
        ((RectTransform)loser.picture.Transform).AnchoredPosition += new Vector2(MathF.CopySign(KneelingShift, loser.Turn), 0);
    }
}
