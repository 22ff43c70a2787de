namespace Sevens.Appearance;

/// <summary>A dresser of the look lab: random looks, in kits from its own lists. The <see cref="ColorPicker"/> swatches recolour it.</summary>
public sealed class customizales : PreviewDresser
{
    /// <summary>Hair pieces below this number are haircuts to build on; those above it go with them.</summary>
    private const int FirstExtraHair = 5;

    /// <summary>By side, or by the kit cursor.</summary>
    public Texture[] camisetas = [];

    public Texture[] camisetasGoalie = [];

    private int camisetaIndex;

    public void InitialTeamSelect(int team) => InitialSetup(model, team);

    /// <summary>A random look. It never draws the last tone, face or hair piece of a list.</summary>
    /// <param name="player">The object on which the model hangs.</param>
    public void InitialSetup(SceneObject player, int team)
    {
        var dresser = player.GetBelow<skinner>()!;
        dresser.ShowLooks(new ScriptableCountry.Jugador
        {
            piel = Chance.Show.Int(0, dresser.coloresPiel.Length - 1),
            nariz = Chance.Show.Int(1, dresser.NoseCount + 1),
            pelo = Chance.Show.Int(1, FirstExtraHair),
            pelo2 = Chance.Show.Int(FirstExtraHair + 1, dresser.HairCount),
            pelo3 = 0,
            pelo4 = 0,
            colorPelo = Chance.Show.Int(0, dresser.coloresPelo.Length - 1),
            cara = Chance.Show.Int(0, skinner.Faces - 1),
        });
        bool isKeeper = player.Get<GamePlayer>() is { iidd: 0, IsRunning: true };
        dresser.ShowKit(isKeeper ? camisetasGoalie[Chance.Show.Int(0, camisetasGoalie.Length)] : camisetas[team]);
    }

    public override void FullRandom()
    {
        base.FullRandom();
        activateCamiseta(camisetaIndex = Chance.Show.Int(0, camisetas.Length));
    }

    public override void activateCamiseta(int index) => Dresser.ShowKit(camisetas[index]);

    public override void PlusOneCamiseta() => activateCamiseta(camisetaIndex = (camisetaIndex + 1) % camisetas.Length);

    public override void MinusOneCamiseta() => activateCamiseta(camisetaIndex = (camisetaIndex + camisetas.Length - 1) % camisetas.Length);
}
