namespace Sevens.Presentation;

/// <summary>
/// Tells a person who has a free kick, goal kick, corner or throw-in that the others wait for him, and what to press. In open play it tells a
/// friend who has no side yet how to join.
/// </summary>
public sealed class RestartPrompt : Component
{
    private const float SecondsOfInvitation = 4;

    public CanvasGroup panel = null!;
    public Label hint = null!;

    private int guest;
    private float invitedUntil;

    protected override void OnFrame()
    {
        string? text = FindTaker()?.PlayerInput is Input_Human person
            ? ButtonHint.For(person.GetId(), "match/restart hint", "move", "pass", "shot")
            : IsInviting() ? ButtonHint.For(guest, "match/join hint") : null;
        panel.Alpha = text == null ? 0 : 1;
        if (text != null)
            hint.Text = text;
    }

    private bool IsInviting()
    {
        if (SimpleGameManager.Instance.CurrentState is not GameManagerState_PlayOn)
            return false;
        if (controllersManager.FindGuest() is { } seat)
            (guest, invitedUntil) = (seat, Time.Now + SecondsOfInvitation);
        return Time.Now < invitedUntil && !controllersManager.Plays(guest);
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
