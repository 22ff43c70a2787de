namespace Sevens.Presentation;

/// <summary>Gamepad rumble: for a player whose footballer is hit, and for everybody when the ball hits a post.</summary>
public class VibrationManager : Component
{
    /// <summary>In real seconds.</summary>
    public float vibrationDuration = 1;

    // Rumble strengths, 0 to 1.
    public float OnPostIntensity = 1;
    public float OnTaclkeIntensity = 1;
    public float OnPushHitIntensity = 1;

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.FoulVibration, OnFoul);
        EventManager.StartListening(GameEvents.Penalty, OnFoul);
        EventManager.StartListening(GameEvents.PushHit, OnPushHit);
        EventManager.StartListening(GameEvents.GoalPost, OnPost);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.FoulVibration, OnFoul);
        EventManager.StopListening(GameEvents.Penalty, OnFoul);
        EventManager.StopListening(GameEvents.PushHit, OnPushHit);
        EventManager.StopListening(GameEvents.GoalPost, OnPost);
    }

    private void OnFoul(EventData data) => ShakeVictim(data.gamePlayer, OnTaclkeIntensity);

    /// <param name="data">intData: 1 if the pushed footballer's side has a human player.</param>
    private void OnPushHit(EventData data)
    {
        if (data.intData == 1)
            ShakeVictim(data.gamePlayer, OnPushHitIntensity);
    }

    private void OnPost(EventData data)
    {
        foreach (var joystick in Controls.Joysticks)
            Shake(joystick, OnPostIntensity);
    }

    /// <summary>Rumbles the pad of the opposing player whose footballer is nearest to the offender.</summary>
    private void ShakeVictim(GamePlayer? culprit, float intensity)
    {
        if (culprit == null)
            return;
        Input_Human? victim = null;
        float nearest = float.MaxValue;
        foreach (var person in culprit.manager.gameInput)
        {
            if (person?.team != culprit.otherteam || person.currentPlayer is not { } man)
                continue;
            float distance = Vector3.DistanceSquared(man.Transform.Position, culprit.Transform.Position);
            if (distance < nearest)
            {
                victim = person;
                nearest = distance;
            }
        }

        if (victim?.mappedPlayer.Joysticks is [var joystick, ..])
            Shake(joystick, intensity);
    }

    private void Shake(Joystick joystick, float intensity) => joystick.Rumble(intensity, intensity, vibrationDuration, vibrationDuration);
}
