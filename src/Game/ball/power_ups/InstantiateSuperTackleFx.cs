namespace Sevens.Balls;

/// <summary>
/// The sparks of a slide with the tackle power-up.
/// Its look is set in "content/Match/effects.json".
/// </summary>
public class InstantiateSuperTackleFx : Component
{
    public string effectName = "super_tackle_fx";

    private SceneObject effect = null!;

    public void InstantiateEffect()
    {
        effect = Resources.Need<Template>("PowerUpFxs/" + effectName).Clone(Object);
        effect.Active = false;
    }

    public void StartEffect()
    {
        StopRoutines();
        effect.Active = true;
        effect.GetBelow<ParticleSystem>()!.Play();
    }

    public void StopEffect() => StartRoutine(Hide());

    // Waits a frame, so that a slide that follows at once keeps the effect.
    private IEnumerator<Wait> Hide()
    {
        yield return Wait.Seconds(0);
        effect.Active = false;
    }
}
