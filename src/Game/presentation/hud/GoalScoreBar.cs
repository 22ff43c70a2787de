namespace Sevens.Presentation;

/// <summary>The score bar on the goal shout's screen. The HUD has faded by then, so each goal makes a copy of the HUD's bar.</summary>
public sealed class GoalScoreBar : Component
{
    /// <summary>The HUD's two team plates and its clock.</summary>
    public SceneObject[] originals = [];

    private SceneObject[] copies = [];

    // Subscribes for its whole lifetime, because the HUD deactivates this object between goals.
    protected override void OnCreated() => EventManager.StartListening(GameEvents.Goal, OnGoal);

    protected override void OnDestroyed() => EventManager.StopListening(GameEvents.Goal, OnGoal);

    private void OnGoal(EventData data)
    {
        foreach (var copy in copies)
            copy.Destroy();
        copies = Array.ConvertAll(originals, original => original.Clone(Object));
    }
}
