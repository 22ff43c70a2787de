namespace Sevens.Appearance;

/// <summary>The place of a footballer in a menu. He is the one from the matches, without what only a match needs.</summary>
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
