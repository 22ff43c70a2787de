namespace Sevens.Presentation;

/// <summary>Shows the animated coaches on the intro, pause and result screens.</summary>
internal static class Coaches
{
    /// <summary>Shows the coach with a random one of his animations.</summary>
    public static void Greet(ScriptableDT coach, Figure figure)
    {
        (figure.Shape, figure.Skin, figure.Enabled) = (coach.DTSkeleton, coach.Skin, true);
        figure.Play(coach.Animations[Chance.Show.Int(0, coach.Animations.Count)]);
    }

    public static void Greet(ScriptableCountry country, Figure figure, Label name)
    {
        Greet(country.DT!, figure);
        name.Text = country.DT!.DTName;
    }
}
