namespace Sevens.Appearance;

/// <summary>Gives both sides a country while a workshop is open, and puts the former ones back afterwards. Nothing is saved.</summary>
public sealed class BorrowedCountries : Component
{
    private ScriptableCountry? home, away;

    protected override void OnCreated()
    {
        var settings = matchData.Instance;
        (home, away) = (settings.homeTeam.country, settings.awayTeam.country);
        settings.homeTeam.country ??= PlayerSaveData.Instance.GetCountry();
        settings.awayTeam.country ??= ScriptableCountry.All.Last(country => country != settings.homeTeam.country);
    }

    protected override void OnDestroyed()
    {
        // The singleton is gone when the program quits.
        if (matchData.Instance is { } settings)
            (settings.homeTeam.country, settings.awayTeam.country) = (home, away);
    }
}
