namespace Sevens.Presentation;

/// <summary>Tells a person who takes a penalty what to press, and shows on the goal where his ball will go.</summary>
public sealed class PenaltyPrompt : Component
{
    private const float HeightOfAim = 2;

    public SceneObject panel = null!;

    /// <summary>The target, a child of what the match hides when the ball is gone.</summary>
    public SceneObject aim = null!;

    protected override void OnFrame()
    {
        var kicker = FindKicker();
        panel.Active = kicker != null;
        var charging = kicker?.CurrentState as GamePlayerState_LooseBallPenalty;
        aim.Active = charging != null;
        if (charging != null)
            aim.Transform.Position = charging.AimedAt + new Vector3(0, HeightOfAim, 0);
    }

    private static GamePlayer? FindKicker()
    {
        foreach (var person in SimpleGameManager.Instance.gameInput)
        {
            if (person?.currentPlayer is { CurrentState: GamePlayerState_PenaltyKick or GamePlayerState_LooseBallPenalty } kicker)
                return kicker;
        }

        return null;
    }
}
