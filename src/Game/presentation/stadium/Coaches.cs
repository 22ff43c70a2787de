namespace Sevens.Presentation;

/// <summary>Coaches on the screens around a match.</summary>
internal static class Coaches
{
    /// <summary>He does something that is like him, again and again.</summary>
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
