namespace Sevens.Menus;

/// <summary>A national team: names, kits, flags, squad and coach. One file each in "Countries".</summary>
public sealed class ScriptableCountry
{
    /// <summary>Index of the country, 0 to 51.</summary>
    public int ID;

    /// <summary>A unique code such as "arg".</summary>
    public string shortName = "";

    /// <summary>Untranslated; screens show <see cref="TranslatedName"/>.</summary>
    public string longName = "";

    public countriesUtilities.continent continent;

    // ---- kits: four for the outfield, two for the goalkeeper

    public Texture? camisetaLight;
    public Texture? camisetaDark;
    public Texture? camisetaUpgrade;
    public Texture? camisetaUpgrade2;
    public Texture? camisetaArquero;
    public Texture? camisetaArquero2;

    /// <summary>The two main colours of each outfield kit.</summary>
    public Color[][] kitColors = [];

    /// <summary>Average colours of shirt, shorts and socks: four outfield kits, then two goalkeeper kits.</summary>
    public Color[][] kitShades = [];

    /// <summary>Colours for the crowd and banners.</summary>
    public Color[] fanColors = [];

    /// <summary>The goalkeeper's sleeve colour, per kit.</summary>
    public Color[] keeperSleeves = [];

    /// <summary>Colour of the shirt number on the first kit, and on the others.</summary>
    public Color colorNumCamiseta = Color.White;

    public Color colorNumCamisetaSuplente = Color.White;

    /// <summary>The path of its shirts' icons, without the kit's number.</summary>
    public string shirtIcons = "";

    // ---- flags: lists, screens, stadium, store, banners

    public Sprite? uiFlag;
    public Texture? bandera;
    public Texture? banderaStadium;
    public Texture? banderaManagement;
    public Texture? banderaStadiumLargas;
    public Texture? banderaStadiumCortas;

    /// <summary>The goalkeeper first, then the outfielders in the order of the formations' places.</summary>
    public List<Jugador> jugador = [];

    public ScriptableDT? DT;

    /// <summary>The country's name, spoken calmly and shouted.</summary>
    public List<SoundClip> audios = [];

    // Listing a folder goes through all content files, which is too slow for a screen that asks in every frame.
    private static readonly GameSlot<IReadOnlyList<ScriptableCountry>> all = new(static () => Resources.LoadAll<ScriptableCountry>("Countries"));

    /// <summary>Every country, in the order of the file names. That is not the order of the IDs.</summary>
    public static IReadOnlyList<ScriptableCountry> All => all.Value;

    /// <summary>The text key of its full name.</summary>
    public string NameKey => "Countries/" + longName;

    public string TranslatedName => Texts.Get(NameKey);

    /// <summary>The rectangular flag; <see cref="uiFlag"/> is the round one.</summary>
    public Sprite LargeFlag => new(bandera!);

    /// <param name="fileName">Such as "Argentina".</param>
    public static ScriptableCountry Load(string fileName) => Resources.Need<ScriptableCountry>("Countries/" + fileName);

    /// <summary>Null for an unknown short name.</summary>
    public static ScriptableCountry? Find(string? shortName) => All.FirstOrDefault(country => country.shortName == shortName);

    /// <summary>The first country stands in for an unknown short name.</summary>
    public static ScriptableCountry FindOrFirst(string? shortName) => Find(shortName) ?? All[0];

    public Sprite ShirtIcon(int kit) => Resources.Need<Sprite>($"{shirtIcons}_{kit}");

    /// <summary>Sets a flag image and a name label to this country.</summary>
    public void ShowOn(Image flag, Label name)
    {
        flag.Sprite = LargeFlag;
        WriteName(name);
    }

    public void WriteName(Label label)
    {
        label.IsPlain = true; // shrinks until the longest name fits its plate
        label.Key = NameKey;
    }

    /// <summary>
    /// A footballer's name, number and looks; the values select the model's nose, hair, beard, face and skin.
    /// </summary>
    public sealed class Jugador
    {
        public string name = "";
        public int numeroCamiseta;
        public int nariz = 1;
        public int colorPelo;
        public int pelo = 1;
        public int pelo2 = 1;
        public int pelo3 = 1;
        public int pelo4 = 1;

        /// <summary>-1: none.</summary>
        public int barba = -1;

        public int cara;
        public int piel;
    }
}
