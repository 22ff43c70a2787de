namespace Sevens.Presentation;

/// <summary>Tells a person who has a free kick, goal kick, corner or throw-in that the others wait for him, and what to press.</summary>
public sealed class RestartPrompt : Component
{
    public CanvasGroup panel = null!;
    public Label hint = null!;

    protected override void OnFrame()
    {
        var person = FindTaker()?.PlayerInput as Input_Human;
        panel.Alpha = person == null ? 0 : 1;
        if (person != null)
            hint.Text = ButtonHint.For(person.GetId(), "match/restart hint", "move", "pass", "shot");
    }

    /// <summary>Who takes a restart counts as the last to touch the ball.</summary>
    private static GamePlayer? FindTaker()
    {
        var game = SimpleGameManager.Instance;
        bool waits = !game.tutorial && game.ball.LastPlayerTouched?.CurrentState
            is GamePlayerState_AimedRestart or GamePlayerState_FreeKick and not GamePlayerState_PenaltyKick;
        return waits ? game.ball.LastPlayerTouched : null;
    }
}
