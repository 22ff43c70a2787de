namespace Sevens.Appearance;

/// <summary>Spawns the match's footballer template in a menu, with its gameplay colliders turned off.</summary>
public sealed class InstantiateTPose : Component
{
    private static readonly string[] onlyForMatches = ["TackleSlideCollider", "TackleCollider", "Areas", "ReceiveDamage"];

    public Template TPose = null!;
    public Animator animator = null!;
    public SceneObject TposeObject = null!;

    protected override void OnCreated()
    {
        TposeObject = TPose.Clone(Object);
        animator = TposeObject.Get<Animator>()!;
        foreach (string name in onlyForMatches)
            TposeObject.Child(name)?.Active = false;
    }
}
