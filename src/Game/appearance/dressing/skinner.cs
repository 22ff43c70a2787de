namespace Sevens.Appearance;

/// <summary>
/// Dresses a footballer model: skin, nose and hair from the squad data, the country's kit, and the captain's equipped items. A
/// model can be dressed again as anybody. Materials are per model, so changes never affect other footballers.
/// </summary>
public sealed partial class skinner : Component
{
    // Material slots of the body mesh, and (next line) of the kit mesh.
    private const int SkinSlot = 0, LegsSlot = 1, TorsoSlot = 2, HandsSlot = 3, BrowsSlot = 5, SideburnsSlot = 6;
    private const int KitSlot = 0, SneakersSlot = 2;

    /// <summary>A transparent texture for empty clothing layers, which are then not drawn.</summary>
    private static readonly GameSlot<Texture> emptyText = new(() => new Texture(1, 1));

    private const string HeadBone = "rig:HeadTop_End", ForeArmBone = "rig:LeftForeArm";

    /// <summary>Resource path of the model that holds all attachments: noses, hair, beards, hats and so on.</summary>
    public string pieces = "Models/head_parts_match";

    private ScriptableCountry.Jugador looks = new();
    private Color skinColor;
    private Color hairColor;

    /// <summary>Sleeve colour of a goalkeeper; null for outfielders.</summary>
    private Color? keeperSleeves;

    public Color[] coloresPiel => Palette.Current.skin;
    public Color[] coloresPelo => Palette.Current.hair;

    /// <summary>Metres that his hat or hair reaches above the top of his head.</summary>
    public float HeadwearHeight => MathF.Max(Hats.Top, Hair.Top);

    private PieceHook Noses => field ??= Hook(HeadBone, "NOSE", "nose");
    private PieceHook Hair => field ??= Hook(HeadBone, "HAIR", "hair");
    private PieceHook Beards => field ??= Hook(HeadBone, "BEARD", "beard");
    private PieceHook Hats => field ??= Hook(HeadBone, "ACCESSORY", "head");
    private PieceHook legsobj => field ??= Hook("rig:RightLeg", "ACCESSORY", "legs");
    private PieceHook torsoobj => field ??= Hook("rig:Spine2", "ACCESSORY", "torso");
    private PieceHook Wristbands => field ??= Hook(ForeArmBone, "ACCESSORY", "wristband");

    private Material?[] Body => Object.Child("Body")!.Get<MeshRenderer>()!.Materials;
    private Material?[] Kit => Object.Child("Kit")!.Get<MeshRenderer>()!.Materials;
    private AddTextToTexture Number => Object.Child("Kit")!.Get<AddTextToTexture>()!;

    private PieceHook Hook(string bone, string name, string kind) => new(Object.Get<Animator>()!, bone, name, Resources.Need<Model>(pieces), kind);

    protected override void OnFirstFrame() => ShaderUtils.ChangeShaderIfNeeded(Object);

    // ---- whole looks

    /// <summary>Dresses him as a squad member for a match.</summary>
    /// <param name="numCamiseta">Number of the outfielders' kit.</param>
    /// <param name="camArquero">Number of the goalkeepers' kit.</param>
    /// <param name="jugador">Looks to use in place of those in the squad.</param>
    /// <param name="playerID">Index in the squad; 0 is the goalkeeper.</param>
    /// <param name="teamid">The side whose captain's items are used: 0 home, 1 away.</param>
    public void InitialSetup(ScriptableCountry country, int numCamiseta, int camArquero, ScriptableCountry.Jugador? jugador, int playerID, int teamid)
    {
        bool isCaptain = playerID == matchData.Instance.playerToCustomize;
        Become(jugador ?? country.jugador[playerID], isCaptain && jugador == null ? matchData.Instance.items[teamid] : null);
        ShowFace(0);
        PutOnKit(country, numCamiseta, camArquero, isKeeper: playerID == 0, jugador?.numeroCamiseta ?? ShirtNumberOf(country, playerID, teamid));
        if (isCaptain)
            SetIntialItems(teamid);
    }

    /// <summary>
    /// Dresses him with a side's captain items, as the parent <see cref="GamePlayer"/> or else as the captain. Unlike in a match,
    /// it shows his individual face.
    /// </summary>
    public void initialSetupCustom(ScriptableCountry country, int team, int numCamiseta, int camArquero)
    {
        int index = Object.Parent?.Get<GamePlayer>() is { } player ? player.iidd : matchData.Instance.playerToCustomize;
        Become(country.jugador[index], matchData.Instance.items[team]);
        Look(Expression.Usual);
        PutOnKit(country, numCamiseta, camArquero, isKeeper: index == 0, ShirtNumberOf(country, index, team));
        SetIntialItems(team);
    }

    /// <summary>
    /// A person's captain wears his own number in every country: the home captain that of the save record, a rival that of his profile.
    /// A teammate who has the same number in the squad takes the one that the captain leaves free.
    /// </summary>
    /// <param name="teamid">0 home, 1 away.</param>
    public static int ShirtNumberOf(ScriptableCountry country, int playerID, int teamid)
    {
        int own = teamid == 0 ? PlayerSaveData.Instance.camisetaNumber : matchData.Instance.items[teamid].camisetaNumber;
        int captain = matchData.Instance.playerToCustomize, number = country.jugador[playerID].numeroCamiseta;
        return own < 0 ? number
            : playerID == captain ? own
            : number == own ? country.jugador[captain].numeroCamiseta
            : number;
    }

    /// <summary>A captain goes by the name of his player, if he has one: the home captain is the player's own.</summary>
    /// <param name="teamid">0 home, 1 away.</param>
    public static string NameOf(ScriptableCountry country, int playerID, int teamid)
    {
        string? player = playerID != matchData.Instance.playerToCustomize ? null : teamid == 0 ? Rivals.PlayerName : Rivals.RivalName;
        return player ?? country.jugador[playerID].name;
    }

    /// <summary>Exactly what a squad record says, in the first kit and without the player's items: for the editors.</summary>
    public void ShowSquadMember(ScriptableCountry country, ScriptableCountry.Jugador who, bool isKeeper)
    {
        ShowLooks(who);
        PutOnKit(country, 0, 0, isKeeper, isKeeper ? 1 : who.numeroCamiseta);
    }

    /// <summary>Applies the skin, face, nose, hair and beard of a squad record. Removes the items and keeps the kit.</summary>
    public void ShowLooks(ScriptableCountry.Jugador who)
    {
        Become(who, null);
        ShowFace(who.cara);
    }

    /// <summary>Uses any texture as the kit, without sleeves or gloves. Keeps the shirt number.</summary>
    public void ShowKit(Texture? kit)
    {
        keeperSleeves = null;
        PutOn(TorsoSlot, null);
        PutOn(HandsSlot, null);
        Kit[KitSlot]!.Picture = kit;
    }

    /// <summary>Changes only the kit and the colour of its number.</summary>
    public void changeCamiseta(int numCamiseta, ScriptableCountry country)
    {
        Kit[KitSlot]!.Picture = KitOf(country, numCamiseta);
        Number.ChangeColor(NumberColor(country, numCamiseta));
    }

    /// <summary>Dresses the referee in his "black", "yellow" or "pink" kit.</summary>
    public void SetupReferee(string kit)
    {
        Become(new ScriptableCountry.Jugador { piel = 1, colorPelo = 8, pelo = 2, pelo2 = 0, pelo3 = 0, pelo4 = 0, barba = 1, nariz = 2 }, null);
        ShowFace(0);
        Kit[KitSlot]!.Picture = Resources.Need<Texture>("Kits/referee_" + kit);
        Kit[SneakersSlot]!.Picture = null;
        Kit[SneakersSlot]!.Color = Color.Parse("#22222c");
    }

    // ---- body and head

    /// <param name="captain">The captain's items; their skin and hair colours, if set, override the squad's.</param>
    private void Become(ScriptableCountry.Jugador who, matchData.Items? captain)
    {
        TakeItemsOff();
        ShowHead(who, captain is { colorSkin: >= 0 } ? captain.colorSkin : who.piel, captain is { colorHair: >= 0 } ? captain.colorHair : who.colorPelo);
        ShowBeard(OwnBeard, hairColor);
    }

    private void ShowHead(ScriptableCountry.Jugador who, int skinTone, int hairTone)
    {
        looks = who;
        skinColor = Tone(coloresPiel, skinTone);
        hairColor = Tone(coloresPelo, hairTone);
        Body[SkinSlot]!.Color = skinColor;
        Noses.Clear();
        Noses.Add(who.nariz - 1, skinColor, hairColor);
        ShowHair(OwnHair, hairColor);
    }

    // Clamped, because the index may come from the profile of a player with a newer version.
    private static Color Tone(Color[] palette, int number) => palette[Math.Clamp(number, 0, palette.Length - 1)];

    /// <summary>Shows his individual face.</summary>
    public void Look(Expression expression) =>
        ShowFace(looks.cara, expression switch { Expression.Happy => "caras_happy", Expression.Glum => "caras_glum", _ => "caras" });

    private void ShowFace(int face, string list = "caras")
    {
        var skin = Body[SkinSlot]!;
        skin.Picture = GetItemTexture(list, face);
        skin.IsPictureOnTop = true;
    }

    // ---- kit

    private void PutOnKit(ScriptableCountry country, int numCamiseta, int camArquero, bool isKeeper, int number)
    {
        int keeperKit = camArquero == 0 ? 0 : 1;
        keeperSleeves = isKeeper ? country.keeperSleeves[keeperKit] : null;
        PutOn(TorsoSlot, null);
        PutOn(HandsSlot, null);
        Kit[KitSlot]!.Picture = !isKeeper ? KitOf(country, numCamiseta) : keeperKit == 0 ? country.camisetaArquero : country.camisetaArquero2;
        Number.CreateAndAddTextToTexture(number, isKeeper ? Color.White : NumberColor(country, numCamiseta), -1);
    }

    private static Texture? KitOf(ScriptableCountry country, int kit) => kit switch
    {
        0 => country.camisetaLight,
        1 => country.camisetaDark,
        2 => country.camisetaUpgrade,
        _ => country.camisetaUpgrade2,
    };

    private static Color NumberColor(ScriptableCountry country, int kit) => kit == 0 ? country.colorNumCamiseta : country.colorNumCamisetaSuplente;

    /// <summary>Sets the texture of a clothing layer. Null leaves it bare, or restores a goalkeeper's sleeves or gloves.</summary>
    private void PutOn(int slot, Texture? picture)
    {
        var color = Color.White;
        if (picture == null && keeperSleeves is { } sleeves)
        {
            picture = slot switch { TorsoSlot => Resources.Need<Texture>("Kits/keeper_sleeves"), HandsSlot => Resources.Need<Texture>("Kits/keeper_gloves"), _ => null };
            color = slot == TorsoSlot ? sleeves : color;
        }

        Body[slot]!.Picture = picture ?? emptyText.Value;
        Body[slot]!.Color = color;
    }
}
