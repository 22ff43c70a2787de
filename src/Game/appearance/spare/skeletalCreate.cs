namespace Sevens.Appearance;

/// <summary>Spawns a coach figure that plays a random one of its animations.</summary>
public sealed class skeletalCreate : Component
{
    public ScriptableDT dT = null!;

    protected override void OnFirstFrame()
    {
        var coach = new SceneObject(dT.DTName);
        var figure = coach.Add<Figure>(figure =>
        {
            figure.Shape = dT.DTSkeleton;
            figure.Skin = dT.Skin;
        });
        coach.Add<FigureRenderer>();
        if (dT.Animations.Count > 0)
            figure.Play(dT.Animations[Chance.Show.Int(0, dT.Animations.Count)]);
    }
}
