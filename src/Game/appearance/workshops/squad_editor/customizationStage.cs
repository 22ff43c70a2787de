/*
 * Browses countries and their players, and edits the shown player's looks, name and shirt number.
 * The selected country and index determine both the record that is edited and the model that shows
 * it. A look button passes one field of that record to Change, which steps it round its range and
 * redraws through UpdatePlayer. Choosing another country runs UpdateCountry, then SelectPlayer,
 * then UpdatePlayer, so model, labels and text fields all follow. The first frame takes the same
 * path, and must do so before any record is read.
 */
namespace Sevens.Appearance;

/// <summary>The squad editor: steps through the looks of every country's footballers. Changes go into the loaded countries and last until the program ends.</summary>
public sealed class customizationStage : Component
{
    /// <summary>
    /// The highest index, not a count: 0 is the goalkeeper and 1 to 6 are the others.
    /// </summary>
    private const int MaxPlayer = 6;

    /// <summary>Degrees per frame that one press adds to the turn.</summary>
    private const float TurnStep = 0.25f;

    // The anchors of the two models.
    public SceneObject Player = null!;
    public SceneObject Goalie = null!;

    public countriesMenuManager countriesMan = null!;
    public Label countryText = null!, playerIndex = null!, rotateText = null!;
    public Label narizText = null!, colorPeloText = null!, caraText = null!, pielText = null!;
    public Label pelo1Text = null!, pelo2Text = null!, pelo3Text = null!, pelo4Text = null!;
    public TextField playerName = null!, nroCamiseta = null!;

    /// <summary>
    /// Null until UpdateCountry first runs; Record can't be read before that.
    /// </summary>
    private ScriptableCountry country = null!;
    private int selectedCountry;
    private int selectedPlayer;
    private float rotate;

    /// <summary>
    /// Looked up at each use, so it follows the selection. The record belongs to the loaded
    /// country, which is why writing to its fields needs no saving step.
    /// </summary>
    private ScriptableCountry.Jugador Record => country.jugador[selectedPlayer];

    /// <summary>
    /// Index 0 uses the goalkeeper's model and the rest share the other one. Limits and hair names
    /// therefore come from the model on show.
    /// </summary>
    private skinner Dresser => (selectedPlayer == 0 ? Goalie : Player).GetBelow<skinner>()!;

    protected override void OnFirstFrame()
    {
        playerName.Changed += updatePlayerName;
        nroCamiseta.Changed += _ => updateNroCamiseta();
        // Adding 0 leaves the speed alone and only fills the label.
        Turn(0);
        UpdateCountry();
    }

    protected override void OnFrame() => Dresser.Transform.LocalEulerAngles += new Vector3(0, rotate, 0);

    // ---- the looks. The upper limits come from the model; 0 is "no further hair piece".

    public void NextNariz() => Change(ref Record.nariz, 1, 1, Dresser.NoseCount);

    public void PrevNariz() => Change(ref Record.nariz, -1, 1, Dresser.NoseCount);

    public void NextColorPelo() => Change(ref Record.colorPelo, 1, 0, Dresser.coloresPelo.Length - 1);

    public void PrevColorPelo() => Change(ref Record.colorPelo, -1, 0, Dresser.coloresPelo.Length - 1);

    public void NextPelo() => Change(ref Record.pelo, 1, 1, Dresser.HairCount);

    public void PrevPelo() => Change(ref Record.pelo, -1, 1, Dresser.HairCount);

    public void NextPelo2() => Change(ref Record.pelo2, 1, 0, Dresser.HairCount);

    public void PrevPelo2() => Change(ref Record.pelo2, -1, 0, Dresser.HairCount);

    public void NextPelo3() => Change(ref Record.pelo3, 1, 0, Dresser.HairCount);

    public void PrevPelo3() => Change(ref Record.pelo3, -1, 0, Dresser.HairCount);

    public void NextPelo4() => Change(ref Record.pelo4, 1, 0, Dresser.HairCount);

    public void PrevPelo4() => Change(ref Record.pelo4, -1, 0, Dresser.HairCount);

    public void NextCara() => Change(ref Record.cara, 1, 0, skinner.Faces - 1);

    public void PrevCara() => Change(ref Record.cara, -1, 0, skinner.Faces - 1);

    public void NextPiel() => Change(ref Record.piel, 1, 0, Dresser.coloresPiel.Length - 1);

    public void PrevPiel() => Change(ref Record.piel, -1, 0, Dresser.coloresPiel.Length - 1);

    private void Change(ref int value, int by, int min, int max)
    {
        value = Step(value, by, min, max);
        UpdatePlayer();
    }

    /// <summary>
    /// Only the sign of "by" counts: the value moves by one and wraps at either end. With the range
    /// 0 to 6, going up from 6 gives 0 and going down from 0 gives 6.
    /// </summary>
    private static int Step(int value, int by, int min, int max) => by > 0 ? value < max ? value + 1 : min : value > min ? value - 1 : max;

    /// <summary>
    /// Stored at each change of the text, even when empty, and without a redraw.
    /// </summary>
    public void updatePlayerName(string Name) => Record.name = Name;

    /// <summary>A field that holds no number leaves the old one.</summary>
    public void updateNroCamiseta()
    {
        // Empty text, letters, negative numbers and numbers too large for an int all end here; 0
        // is accepted.
        if (!int.TryParse(nroCamiseta.Text, out int number) || number < 0)
            return;
        Record.numeroCamiseta = number;
        UpdatePlayer();
    }

    // ---- who is shown

    public void NextPlayer() => SelectPlayer(Step(selectedPlayer, 1, 0, MaxPlayer));

    public void PrevPlayer() => SelectPlayer(Step(selectedPlayer, -1, 0, MaxPlayer));

    public void NextCountry() => StepCountry(1);

    public void PrevCountry() => StepCountry(-1);

    private void StepCountry(int by)
    {
        selectedCountry = Step(selectedCountry, by, 0, countriesMan.countries.Count - 1);
        UpdateCountry();
    }

    public void UpdateCountry()
    {
        // The field, not the property: that would save it as the player's own country.
        country = matchData.Instance.homeTeam.country = countriesMan.selectByID(selectedCountry);
        countryText.Text = country.longName;
        // The index is kept across countries, so player 3 of one is followed by player 3 of the
        // next.
        SelectPlayer(selectedPlayer);
    }

    private void SelectPlayer(int index)
    {
        // Must come first, because Record and Dresser below depend on it.
        selectedPlayer = index;
        Goalie.Active = index == 0;
        Player.Active = index != 0;
        (index == 0 ? Goalie : Player).Get<forceAnimation>()!.Animate(); // hiding a model resets its animator
        playerIndex.Text = index.ToString();
        playerName.Text = Record.name;
        nroCamiseta.Text = Record.numeroCamiseta.ToString();
        UpdatePlayer();
    }

    /// <summary>
    /// Leaves the name and number fields alone, so typing isn't disturbed: "07" stays in the field
    /// while the record holds 7.
    /// </summary>
    public void UpdatePlayer()
    {
        Dresser.ShowSquadMember(country, Record, isKeeper: selectedPlayer == 0);
        pelo1Text.Text = HairName(Record.pelo);
        pelo2Text.Text = HairName(Record.pelo2);
        pelo3Text.Text = HairName(Record.pelo3);
        pelo4Text.Text = HairName(Record.pelo4);
        narizText.Text = $"{Record.nariz}";
        colorPeloText.Text = $"{Record.colorPelo}";
        caraText.Text = $"{Record.cara}";
        pielText.Text = $"{Record.piel}";
    }

    private string HairName(int pelo) => Dresser.HairName(pelo) ?? "-";

    // ---- the turntable

    public void rotateMore() => Turn(TurnStep);

    public void rotateLess() => Turn(-TurnStep);

    /// <summary>
    /// The speed stays when the player changes. Four presses from 0 give 1 degree per frame, and a
    /// negative speed turns the other way.
    /// </summary>
    private void Turn(float faster) => rotateText.Text = (rotate += faster).ToString();
}
