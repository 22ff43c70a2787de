namespace Sevens.Appearance;

/// <summary>What footballers do when somebody chooses them in a menu.</summary>
public sealed class AnimationsInMenu : Component
{
    /// <summary>States of their animator.</summary>
    public List<string> animations = [];

    private string RandomAnimation => animations[Chance.Show.Int(0, animations.Count)];

    public void Animate(SceneObject footballer) => footballer.Get<InstantiateTPose>()!.animator.FadeTo(RandomAnimation);

    public void Animate(FigureView footballer) => footballer.Play(RandomAnimation);
}
