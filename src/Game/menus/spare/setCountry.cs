namespace Sevens.Menus;

/// <summary>Gives the home side a country if it has none yet.</summary>
public class setCountry : Component
{
    public ScriptableCountry country = null!;

    protected override void OnFirstFrame() => matchData.Instance.homeTeam.Country ??= country;
}
