namespace Sevens.Menus;

/// <summary>Lets the captain on the start screen wave when he appears, and now and then afterwards.</summary>
public sealed class CaptainGreeting : Component
{
    private const float WaveSeconds = 3.5f, RestSeconds = 7, Blend = 0.15f;

    protected override void OnEnabled() => StartRoutine(Greet());

    // During a first run the coach stands in his place.
    protected override void OnLateFrame() => Object.Get<FigureView>()!.picture.Enabled = TutorialManager.FTUEstep != 1;

    private IEnumerator<Wait> Greet()
    {
        var view = Object.Get<FigureView>()!;
        while (true)
        {
            yield return Wait.Seconds(WaveSeconds);
            view.Play(FigureView.StandingPose, Blend);
            yield return Wait.Seconds(RestSeconds);
            view.Play(view.pose, Blend);
        }
    }
}
