namespace Sevens.Presentation;

/// <summary>
/// An object pool for one kind of visual effect. An instance is freed a few seconds after it stops emitting. The
/// effects are defined in "content/Match/effects.json".
/// </summary>
internal sealed class EffectPool
{
    private const float Fades = 4;

    private readonly Component owner;
    private readonly SceneObject[] effects;
    private readonly float seconds;

    /// <param name="kind">The effect's name in "Match/effects".</param>
    /// <param name="seconds">Game seconds for which each instance emits.</param>
    public EffectPool(Component owner, string kind, int count, float seconds)
    {
        this.owner = owner;
        this.seconds = seconds;
        effects = new SceneObject[count];
        for (int i = 0; i < count; i++)
        {
            effects[i] = new SceneObject(kind + i, owner.Object) { Active = false };
            EffectTemplates.Build(effects[i], kind);
        }
    }

    /// <param name="yaw">Rotation in degrees; null leaves it unchanged.</param>
    public void Show(Vector3 at, float? yaw = null)
    {
        if (Array.Find(effects, static effect => !effect.Active) is not { } free)
            return;
        free.Transform.Position = at;
        if (yaw is { } degrees)
            free.Transform.EulerAngles = free.Transform.EulerAngles with { Y = degrees };
        free.Active = true;
        var particles = free.Get<ParticleSystem>();
        particles?.Play();
        owner.StartRoutine(PutAway(free, particles));
    }

    /// <summary>Removes what is still in the air.</summary>
    public void Clear()
    {
        foreach (var effect in effects)
            effect.Get<ParticleSystem>()?.Clear();
    }

    private IEnumerator<Wait> PutAway(SceneObject effect, ParticleSystem? particles)
    {
        yield return Wait.Seconds(seconds);
        particles?.Stop();
        yield return Wait.Seconds(Fades);
        effect.Active = false;
    }
}
