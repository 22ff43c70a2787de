namespace Sevens.Presentation;

/// <summary>Shows the animated coaches on the intro, pause and result screens.</summary>
internal static class Coaches
{
    /// <summary>Shows the coach with a random one of his animations.</summary>
    public static void Greet(ScriptableDT coach, Figure figure)
    {
        figure.Shape = coach.DTSkeleton;
        figure.Skin = coach.Skin;
        figure.Enabled = true;
        figure.Play(coach.Animations[Chance.Show.Int(0, coach.Animations.Count)]);
    }

    public static void Greet(ScriptableCountry country, Figure figure, Label name)
    {
        var coach = CoachOf(country);
        Greet(coach, figure);
        name.Text = coach.DTName;
    }

    /// <summary>
    /// The country's coach. Several countries share one, so in a match between two of them the next country's coach stands in for the away club's,
    /// or the same person would win and lose.
    /// </summary>
    public static ScriptableDT CoachOf(ScriptableCountry country)
    {
        var match = SimpleGameManager.Instance;
        if (!match.Exists() || match.team1.country is not { } home || country == home || country.DT!.ID != home.DT!.ID)
            return country.DT!;
        var all = ScriptableCountry.All;
        int place = all.TakeWhile(other => other != country).Count();
        return all.Skip(place).Concat(all).First(other => other.DT!.ID != home.DT.ID).DT!;
    }
}
