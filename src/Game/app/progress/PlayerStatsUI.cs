/*
 * Fills the labels and flag from OwnTeam whenever the component is enabled, first making the
 * player's team the home side if no home country is set.
 */
namespace Sevens.App;

/// <summary>The small team panel: the player's flag, country and formation.</summary>
public sealed class PlayerStatsUI : Component
{
    private static readonly string[] formations = ["3-1-2", "4-2", "3-3", "2-4"];

    public Label countryName = null!;
    public Label formation = null!;
    public Image flag = null!;

    protected override void OnEnabled()
    {
        var settings = matchData.Instance;
        if (settings.homeTeam.country == null)
        {
            OwnTeam.SetAsHome();
            settings.playersTeam[0] = matchData.playerTeam.home;
        }

        var country = OwnTeam.Country;
        countryName.Text = country.shortName.ToUpperInvariant();
        flag.Sprite = country.uiFlag;
        // An index outside the list gives an empty text, not an exception; 1 shows "4-2".
        formation.Text = formations.ElementAtOrDefault(OwnTeam.Formation) ?? "";
    }
}
