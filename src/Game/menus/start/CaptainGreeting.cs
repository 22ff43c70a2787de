namespace Sevens.Menus;

/// <summary>Lets the captain on the start screen wave when he appears, and now and then afterwards. Keeps his hat clear of the purse.</summary>
public sealed class CaptainGreeting : Component
{
    private const float WaveSeconds = 3.5f, RestSeconds = 7, Blend = 0.15f;

    protected override void OnEnabled() => StartRoutine(Greet());

    protected override void OnLateFrame()
    {
        var view = Object.Get<FigureView>()!;
        view.picture.Enabled = TutorialManager.FTUEstep != 1; // during a first run the coach stands in his place
        FigureView.ShrinkBelowPurse(view);
    }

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
