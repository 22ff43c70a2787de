namespace Sevens.Appearance;

/// <summary>Plays a random animation on a footballer who is selected in a menu.</summary>
public sealed partial class AnimationsInMenu : Component
{
    /// <summary>Animator state names to pick from.</summary>
    public List<string> animations = [];

    private string RandomAnimation => animations[Chance.Show.Int(0, animations.Count)];

    public void Animate(FigureView footballer) => footballer.Play(RandomAnimation);
}
