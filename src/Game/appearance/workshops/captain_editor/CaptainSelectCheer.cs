namespace Sevens.Appearance;

/// <summary>The captain editor's tab for goal celebrations.</summary>
public sealed class CaptainSelectCheer : CaptainCustomizeSection
{
    /// <summary>The animator state of each item.</summary>
    public List<string> CheerAnimation = [];

    protected override void Choose(int item) => SetCheer(item);

    public void SetCheer(int item)
    {
        if (item >= CheerAnimation.Count)
            return;
        var pose = player.Get<forceAnimation>()!;
        pose.animation = CheerAnimation[item];
        pose.Animate();
    }
}
