namespace Sevens.Appearance;

/// <summary>Gives a decorative menu figure the look of a squad member.</summary>
public sealed class skinnerSetter : Component
{
    public ScriptableCountry country = null!;
    public int indiceJugador;
    public skinner sk = null!;

    protected override void OnFirstFrame() => sk.setupMainMenu(country.jugador[indiceJugador]);
}
