namespace Sevens.Presentation;

/// <summary>Drives the crowd's animation: fans jump when their team scores, and all get excited at a near miss.</summary>
internal sealed class Cheering : Component
{
    private const float Calming = 0.18f; // excitement lost per second
    private static readonly Vector3 rest = new(0.05f, 0.15f, 0.15f);

    private Vector3 excitement = rest; // x: neutral, y: home, z: away fans
    private int homeGoals;

    public List<Crowd> Crowds { get; set; } = [];

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.Goal, OnGoal);
        EventManager.StartListening(GameEvents.NearGoal, OnNearGoal);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.Goal, OnGoal);
        EventManager.StopListening(GameEvents.NearGoal, OnNearGoal);
    }

    protected override void OnFrame()
    {
        excitement = Vector3.Max(rest, excitement - new Vector3(Calming * Time.Delta));
        foreach (var crowd in Crowds)
            crowd.Excitement = excitement;
    }

    private void OnGoal(EventData data)
    {
        int goals = SimpleGameManager.Instance.score[1];
        excitement = goals > homeGoals ? new Vector3(0.4f, 1.3f, 0) : new Vector3(0.4f, 0, 1.3f);
        homeGoals = goals;
    }

    private void OnNearGoal(EventData data) => excitement = Vector3.Max(excitement, new Vector3(0.2f, 0.5f, 0.5f));
}
