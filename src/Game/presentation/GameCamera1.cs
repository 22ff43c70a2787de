namespace Sevens.Presentation;

/// <summary>Watches the match along the touchline, following the ball.</summary>
public class GameCamera1 : Component
{
    /// <summary>Where between thrower and receiver it looks, 0 to 1.</summary>
    public float middlePointZoom = 0.5f;

    /// <summary>Its flight through the stadium is over.</summary>
    public bool introSuperated;

    /// <summary>Somebody wants to see the match instead.</summary>
    public bool startPressed;

    protected override void OnFirstFrame()
    {
        if (SimpleGameManager.Instance.tutorial)
            introSuperated = true;
        else
            StartRoutine(IntroSequence());
    }

    private IEnumerator<Wait> IntroSequence()
    {
        yield return Wait.Seconds(0.1f);
        yield return Wait.NextFrame;
        yield return Wait.Until(static () => !transitionVideoManager.Instance.playing);
        yield return Wait.Until(() => startPressed);
        introSuperated = true;
    }

    public void SetTargetObject(Transform? target) { }

    /// <summary>Back to the ball.</summary>
    public void InitCam() { }

    public void SetNormalZoomUpdate() { }

    public void SetNullZoomUpdate() { }

    /// <summary>Keeps two men in view who stand so far apart.</summary>
    public void UpdateZoomOnOutOfCamera(float dx, float dz) { }
}
