namespace Sevens.Presentation;

/// <summary>
/// Brief HUD notices at the screen's edges: hit and shot icons, the red foul flash, and the scorer's name plate.
/// Tuned in "content/Match/tuning.json".
/// </summary>
public class UIEffects : Component
{
    /// <summary>Canvas units by which the ball sticks out of the scorer's banner.</summary>
    private const float BannerOverhang = 50;

    /// <summary>A red frame around the picture.</summary>
    public Image DangerUI = null!;

    public RectTransform GoalText = null!;
    public Label scorer = null!;
    public Label scorersMoment = null!;

    // ---- seconds to appear, stay and disappear

    public float FoulInitialDuration = 0.5f;
    public float FoulWaitDuration = 0.25f;
    public float FoulEndDuration = 0.5f;
    public float GoalInitialDuration = 0.5f;
    [Tuned] public float GoalWaitDuration;
    public float GoalEndDuration = 0.5f;
    public float hitAnimationDuration = 0.6f;
    public float shootAnimationDuration = 0.6f;

    public Image hitHomeSprite = null!;
    public Image hitAwaySprite = null!;
    public Image shootHomeSprite = null!;
    public Image shootAwaySprite = null!;

    private float middle;

    protected override void OnFirstFrame()
    {
        middle = GoalText.AnchoredPosition.X;
        GoalText.Object.Active = false;
        hitHomeSprite.Enabled = hitAwaySprite.Enabled = shootHomeSprite.Enabled = shootAwaySprite.Enabled = false;
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.Foul, OnHit);
        EventManager.StartListening(GameEvents.FoulVibration, OnHit);
        EventManager.StartListening(GameEvents.PushHit, OnHit);
        EventManager.StartListening(GameEvents.Shoot, OnShoot);
        EventManager.StartListening(GameEvents.Goal, OnGoal);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.Foul, OnHit);
        EventManager.StopListening(GameEvents.FoulVibration, OnHit);
        EventManager.StopListening(GameEvents.PushHit, OnHit);
        EventManager.StopListening(GameEvents.Shoot, OnShoot);
        EventManager.StopListening(GameEvents.Goal, OnGoal);
    }

    /// <param name="data">gamePlayer: the offender.</param>
    private void OnHit(EventData data)
    {
        Tweens.Chain(Tweens.Fade(DangerUI, 1, FoulInitialDuration), Tweens.Fade(DangerUI, 0, FoulEndDuration).After(FoulWaitDuration));
        StartRoutine(ShowFor(IsHome(data.gamePlayer!) ? hitAwaySprite : hitHomeSprite, hitAnimationDuration));
    }

    private void OnShoot(EventData data) => StartRoutine(ShowFor(IsHome(data.gamePlayer!) ? shootHomeSprite : shootAwaySprite, shootAnimationDuration));

    /// <param name="data">gamePlayer: the scorer, who belongs to the other side after an own goal; intData: the side that scored.</param>
    private void OnGoal(EventData data)
    {
        var man = data.gamePlayer!;
        int minute = Math.Max(1, (int)MathF.Ceiling(man.manager.gameTime / 60)); // 45 while the clock stands at 45:00
        bool isOwnGoal = man.team != data.intData;
        scorer.Text = isOwnGoal ? Texts.Get("match/own goal") : man.playerName;
        scorersMoment.Text = isOwnGoal ? $"{minute}'" : $"{minute}'  ·  {man.shirtnumber}";

        // It comes from the side where the goal is not, so that the ball stays in view.
        float way = (((RectTransform)GoalText.Parent!).Size.X + GoalText.Size.X) / 2 + BannerOverhang;
        float outside = man.manager.ball.Transform.Position.X > 0 ? middle - way : middle + way;
        GoalText.Object.Active = true;
        GoalText.AnchoredPosition = GoalText.AnchoredPosition with { X = outside };
        Tweens.Chain(
            Tweens.MoveX(GoalText, middle, GoalInitialDuration),
            Tweens.MoveX(GoalText, outside, GoalEndDuration).After(GoalWaitDuration).Then(() => GoalText.Object.Active = false));
    }

    private static bool IsHome(GamePlayer player) => player.manager.ClubOf(player.team) == 0;

    private static IEnumerator<Wait> ShowFor(Image sign, float seconds)
    {
        sign.Enabled = true;
        yield return Wait.Seconds(seconds);
        sign.Enabled = false;
    }
}
