namespace Sevens.Appearance;

/// <summary>Holds the squad record that the stand-alone captain editor works on. The editor spends nothing and saves nothing.</summary>
public sealed class CaptainCustomizeManager : Component
{
    public ScriptableCountry DefaultCountry = null!;
    public ScriptableCountry.Jugador jugador = null!;

    protected override void OnFirstFrame()
    {
        jugador = new ScriptableCountry.Jugador { pelo = 3 };
        matchData.Instance.homeTeam.country = DefaultCountry; // the field, not the property: that would save it as the player's own
    }
}
