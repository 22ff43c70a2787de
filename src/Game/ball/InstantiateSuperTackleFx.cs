namespace Sevens.Balls;

/// <summary>The sparks of a slide with the tackle power-up.</summary>
public class InstantiateSuperTackleFx : Component
{
    public string effectName = "super_tackle_fx";

    protected SceneObject? effect;

    public void InstantiateEffect() { }

    public void StartEffect() { }

    public void StopEffect() { }
}
