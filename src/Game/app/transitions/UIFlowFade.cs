namespace Sevens.App;

/// <summary>The full-screen fade between two menu screens: it covers, holds, and uncovers.</summary>
public sealed class UIFlowFade : Component
{
    /// <summary>Seconds that the cover holds.</summary>
    public float stayTime = 1;

    /// <summary>Opacity per second.</summary>
    public float speed = 2;

    private Image image = null!;
    private Color vColor;

    protected override void OnCreated()
    {
        image = Object.Get<Image>()!;
        vColor = image.Color;
    }

    /// <summary>A call during a fade restarts it.</summary>
    /// <param name="onCover">Runs once, when the screen is fully covered.</param>
    public void Activate(Action onCover)
    {
        StopRoutines();
        StartRoutine(Fade(onCover));
    }

    private IEnumerator<Wait> Fade(Action onCover)
    {
        for (float counter = 0; counter <= 1; counter += Time.Delta * speed)
        {
            Cover(counter);
            yield return Wait.NextFrame;
        }

        Cover(1);
        onCover();
        yield return Wait.Seconds(stayTime);

        for (float counter = 1; counter >= 0; counter -= Time.Delta * speed)
        {
            Cover(counter);
            yield return Wait.NextFrame;
        }

        Cover(0);
    }

    private void Cover(float share) => image.Color = vColor with { A = MathF.Min(1, vColor.A + share) };
}
