/*
 * Changes the model's look feature by feature without writing to the match data. Most plus and
 * minus methods move a cursor with Step and pass it to the matching activate method, which shows
 * the result. FullRandom sets the same cursors, so stepping goes on from the random look, while
 * calling an activate method directly leaves its cursor where it was. The shirt number has no
 * upper end and does not wrap.
 */
namespace Sevens.Appearance;

// Random looks and stepping through looks, for preview buttons and background figures.
public sealed partial class skinner
{
    public int peloIndex;
    public int accIndex;
    public int narizIndex;
    public int camisetaIndex;
    public int caraIndex;
    /// <summary>
    /// Dressing for a match does not set this, so stepping starts from the last number shown here,
    /// or 0, not from the one on the shirt.
    /// </summary>
    public int nroCamiseta;

    public static int Faces => Resources.Need<TextFile>("ItemLists/caras").Lines.Length;

    public int HairCount => Hair.Count;

    public int NoseCount => Noses.Count;

    /// <summary>The name of a hair piece in the model.</summary>
    /// <param name="pelo">As in a squad record: counts from 1, and 0 is no piece.</param>
    public string? HairName(int pelo) => Hair.NameOf(pelo - 1);

    public void FullRandom()
    {
        activateHair(peloIndex = Chance.Show.Int(0, Hair.Count + 1));
        activateAcc(accIndex = Chance.Show.Int(0, Hats.Count + 1));
        activateNariz(narizIndex = Chance.Show.Int(0, Noses.Count + 1));
        activateCara(caraIndex = Chance.Show.Int(0, Faces));
        activateCamiseta(camisetaIndex = Chance.Show.Int(0, 2));
        ShowNumber(Chance.Show.Int(1, 30));
        SetAllHairtoColor(coloresPelo[Chance.Show.Int(0, coloresPelo.Length)]);
        SetSkintoColor(coloresPiel[Chance.Show.Int(0, coloresPiel.Length)]);
    }

    // ---- next and previous; index 0 of hair, hats and noses means none

    public void PlusOnePelo() => activateHair(peloIndex = Step(peloIndex, 1, Hair.Count + 1));

    public void MinusOnePelo() => activateHair(peloIndex = Step(peloIndex, -1, Hair.Count + 1));

    public void PlusOneAcc() => activateAcc(accIndex = Step(accIndex, 1, Hats.Count + 1));

    public void MinusOneAcc() => activateAcc(accIndex = Step(accIndex, -1, Hats.Count + 1));

    public void PlusOneNariz() => activateNariz(narizIndex = Step(narizIndex, 1, Noses.Count + 1));

    public void MinusOneNariz() => activateNariz(narizIndex = Step(narizIndex, -1, Noses.Count + 1));

    public void PlusOneCara() => activateCara(caraIndex = Step(caraIndex, 1, Faces));

    public void MinusOneCara() => activateCara(caraIndex = Step(caraIndex, -1, Faces));

    public void PlusOneCamiseta() => activateCamiseta(camisetaIndex = Step(camisetaIndex, 1, 2));

    public void MinusOneCamiseta() => activateCamiseta(camisetaIndex = Step(camisetaIndex, -1, 2));

    public void PlusOneNro() => ShowNumber(nroCamiseta + 1);

    public void MinusOneNro() => ShowNumber(Math.Max(0, nroCamiseta - 1));

    /// <summary>
    /// Wraps at both ends for a cursor from 0 to count - 1. Adding count keeps the sum from going
    /// negative: with 5 choices, back from 0 gives (0 - 1 + 5) % 5 = 4.
    /// </summary>
    private static int Step(int cursor, int by, int count) => (cursor + by + count) % count;

    // ---- set one feature by index

    public void activateHair(int index) => ShowHair(new Haircut(index - 1, ""), hairColor);

    /// <summary>
    /// The final -1 means that no captain's record is changed. AssignItem also shows the haircut
    /// again, since the hat may need a shorter one.
    /// </summary>
    public void activateAcc(int index) => AssignItem(0, "head", index - 1, -1, "", -1);

    public void activateNariz(int index)
    {
        Noses.Clear();
        Noses.Add(index - 1, skinColor, hairColor);
    }

    /// <param name="index">0 the shirt of the home side, any other that of the away side.</param>
    public void activateCamiseta(int index)
    {
        var settings = matchData.Instance;
        Kit[KitSlot]!.Picture = (index == 0 ? settings.homeTeam : settings.awayTeam).country!.camisetaLight;
    }

    public void activateCara(int index) => ShowFace(index);

    public void SetAllHairtoColor(Color color)
    {
        hairColor = color;
        ShowHair(haircut, color);
        Beards.Tint(skinColor, color);
    }

    public void SetSkintoColor(Color color)
    {
        skinColor = color;
        Body[SkinSlot]!.Color = color;
        Noses.Tint(color, hairColor);
        // Needed because the sideburns slot takes the skin colour when the haircut has none.
        // Passing haircutColor, not hairColor, keeps a dye.
        ShowHair(haircut, haircutColor);
    }

    private void ShowNumber(int number) => Number.CreateAndAddTextToTexture(nroCamiseta = number, Color.White, -1);
}
