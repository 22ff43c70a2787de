namespace Sevens.Appearance;

/// <summary>Makes a figure that only decorates a menu look like somebody of a squad.</summary>
public sealed class skinnerSetter : Component
{
    public ScriptableCountry country = null!;
    public int indiceJugador;
    public skinner sk = null!;

    protected override void OnFirstFrame() => sk.setupMainMenu(country.jugador[indiceJugador]);
}
