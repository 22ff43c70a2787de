/*
 * Checks how a skinner dresses a footballer from three sources: the country's squad data, the
 * items in matchData and the saved wardrobe. Figure builds a model, InitialSetup or
 * initialSetupCustom dresses it, and Worn and Part read back which pieces show and which materials
 * lie on body and kit. Saved pieces reach a captain by way of GetSavedData, which fills
 * matchData.items, so that has to happen before he is set up. The last group follows shirt
 * numbers, which a studio scene draws one after another.
 */
namespace Sevens.Tests.Appearance;

public class SkinnerTests
{
    /// <summary>
    /// Index into a country's jugador and the player number at which bought items count.
    /// </summary>
    private const int Captain = 5;

    public SkinnerTests()
    {
        Game.Reset();
        Football.Register();
        OwnTeam.Country = ScriptableCountry.Load("Brasil");
    }

    [Fact]
    public void One_model_can_be_everybody_in_the_world_in_any_order()
    {
        var figure = Figure();
        var everybody = ScriptableCountry.All.SelectMany(country => Enumerable.Range(0, 7).Select(number => (country, number))).ToArray();
        // The shuffle has a fixed seed. One figure is dressed again and again, so a piece left
        // over from the man before would show up in Worn.
        new Random(1).Shuffle(everybody);

        foreach (var (country, number) in everybody)
        {
            figure.InitialSetup(country, 0, 0, null, number, 1);

            var looks = country.jugador[number];
            // In the squad data 0 means no piece and the others are one too high for the model's
            // names: pelo 4 is hair_03. Two fields may name the same piece, which is worn once.
            var hair = new[] { looks.pelo, looks.pelo2, looks.pelo3, looks.pelo4 }.Where(piece => piece > 0).Distinct().Select(piece => $"hair_{piece - 1:00}");
            var beard = looks.barba > 0 ? [$"beard_{looks.barba - 1:00}"] : Array.Empty<string>();
            Assert.Equal([.. hair.Concat(beard).Append("nose_" + looks.nariz).Order()], Worn(figure));
            Assert.Equal(figure.coloresPiel[looks.piel], Part(figure, "Body")[0]!.Color);
            // Number 0 is the keeper and wears the keeper's shirt.
            Assert.Same(number == 0 ? country.camisetaArquero : country.camisetaLight, Part(figure, "Kit")[0]!.Picture);
        }
    }

    [Fact]
    public void A_captain_wears_what_his_player_has_bought_and_the_others_do_not()
    {
        var country = ScriptableCountry.Load("Brasil");
        // Unlike the squad data, items carry the number of the piece itself: hair1 4 is hair_04.
        // hair2 is the beard, and hand 6 with handType 1 is wristband_06.
        matchData.Instance.items[1] = new matchData.Items { hair1 = 4, hair2 = 1, head = 3, Snickers = 7, leg = 2, hand = 6, handType = 1, colorHair = 9, colorSkin = 0 };
        skinner captain = Figure(), other = Figure(), homeCaptain = Figure();

        captain.InitialSetup(country, 1, 0, null, Captain, 1);
        other.InitialSetup(country, 1, 0, null, 4, 1);
        // The last argument picks the entry of items, so this captain, with 0, gets nothing of
        // what was put into entry 1.
        homeCaptain.InitialSetup(country, 1, 0, null, Captain, 0);

        Assert.Equal(["beard_01", "hair_04", "head_03", "nose_1", "wristband_06"], Worn(captain));
        Assert.Same(Resources.Load<Texture>("customization items/sneakers_07"), Part(captain, "Kit")[2]!.Picture);
        Assert.Same(Resources.Load<Texture>("customization items/legs_02"), Part(captain, "Body")[1]!.Picture);
        Assert.Equal((captain.coloresPiel[0], captain.coloresPelo[9]), (Part(captain, "Body")[0]!.Color, Part(captain, "Body")[5]!.Color));
        Assert.Equal(["hair_22", "nose_1"], Worn(other));
        Assert.Equal(["hair_02", "nose_1"], Worn(homeCaptain));
        Assert.Equal(captain.coloresPiel[3], Part(homeCaptain, "Body")[0]!.Color);
    }

    [Fact]
    public void The_players_captain_has_the_face_of_the_country_that_he_plays_for()
    {
        var figure = Figure();
        foreach (var country in ScriptableCountry.All)
        {
            // The own country has to be set before the figure is dressed, as the captain is made
            // for it.
            OwnTeam.Country = country;
            figure.initialSetupCustom(country, 0, 0, 0);
            Assert.Contains("nose_" + country.jugador[Captain].nariz, Worn(figure));
        }
    }

    [Fact]
    public void Things_that_are_taken_off_leave_what_he_was_born_with()
    {
        var figure = Figure();
        figure.InitialSetup(ScriptableCountry.Load("Brasil"), 0, 0, null, Captain, 0);
        string[] before = Worn(figure);

        foreach (string kind in new[] { "hair1", "hair2", "head", "hands" })
            figure.AssignItem(0, kind, 3, 1, "", save: 0);
        Assert.Equal(3, matchData.Instance.items[0].head);
        Assert.Equal(["beard_03", "hair_03", "head_03", "nose_1", "wristband_03"], Worn(figure));
        foreach (string kind in new[] { "hair1", "hair2", "head", "hands" })
            figure.AssignItem(0, kind, -1, -1, "", save: 0);

        // Taking a piece off must bring back the squad's own hair and beard, not leave the place
        // bare.
        Assert.Equal(before, Worn(figure));
        Assert.Equal(-1, matchData.Instance.items[0].head);
    }

    [Fact]
    public void A_shaved_captain_is_shaved_on_his_rivals_machine_too()
    {
        // The captain must have a beard by birth, or shaving would prove nothing.
        var country = ScriptableCountry.All.First(static country => country.jugador[Captain].barba > 0);
        OwnTeam.BeginWith(country);
        Wardrobe.TakeOff(Wardrobe.Beard);
        // The shave travels from wardrobe to items, from there to the profile, through JSON, and
        // into the rival's items[1]. Each step reads what the one before has written, so their
        // order matters.
        GetSavedData.SetAccessoriesData();
        var profile = new PlayerInfoAux();
        profile.UpdateData();

        StrangerProfile.Read(profile.ToJson())!.CopyLookTo(matchData.Instance.items[1]);
        var rival = Figure();
        rival.InitialSetup(country, 1, 0, null, Captain, 1);
        Assert.DoesNotContain(Worn(rival), static piece => piece.StartsWith("beard", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_squads_beard_is_the_players_own_until_he_shaves(bool isOldSave)
    {
        foreach (var country in ScriptableCountry.All)
        {
            // The old save knows coins, level and country but no worn pieces, so the beard has to
            // be filled in from the squad on loading.
            if (isOldSave)
                PlayerSaveData.ReloadData($$"""{"coins":5,"lvl":2,"country":"{{country.shortName}}"}""");
            else
                OwnTeam.BeginWith(country);
            int born = country.jugador[Captain].barba;
            string[] beard = born > 0 ? [$"beard_{born - 1:00}"] : [];
            Assert.Equal(beard, Beards(country));

            Wardrobe.TakeOff(Wardrobe.Beard);
            // Writing and reading the save again shows that "shaved" is remembered and not
            // mistaken for a save that has no beard yet.
            PlayerSaveData.ReloadData(PlayerSaveData.Instance.ToJson());
            Assert.Empty(Beards(country));
        }

        // On the pitch, and in the menu.
        static string[] Beards(ScriptableCountry country)
        {
            skinner player = Figure(), figure = Figure();
            // The items must be refreshed from the wardrobe first, since the player on the pitch
            // is dressed from them.
            GetSavedData.SetAccessoriesData();
            player.InitialSetup(country, 0, 0, null, Captain, 0);
            figure.initialSetupCustom(country, 0, 0, 0);
            Assert.Equal(Worn(player), Worn(figure));
            return [.. Worn(player).Where(static piece => piece.StartsWith("beard", StringComparison.Ordinal))];
        }
    }

    [Fact]
    public void Looks_from_a_newer_game_do_no_harm()
    {
        // Numbers beyond what this game has are passed over one by one. Of "8_x_70" the 8 is
        // known, x is no number and 70 doesn't exist, so hair_08 alone remains.
        matchData.Instance.items[1] = new matchData.Items { hair1 = 99, extraHair = "8_x_70", head = 400, Snickers = 1000, torso = 77, hand = 55, handType = 1, colorHair = 40, colorSkin = 40 };
        var figure = Figure();

        figure.InitialSetup(ScriptableCountry.Load("Brasil"), 9, 9, null, Captain, 1);

        Assert.Equal(["hair_08", "nose_1"], Worn(figure));
    }

    /// <summary>
    /// A hat can replace the haircut by a flatter one and hide further pieces. Under 29, haircut 10
    /// becomes hair_00, piece 9 stays and piece 14 goes; under 55 both 9 and 14 go.
    /// </summary>
    [Theory]
    // hat, haircut, further pieces -> what is seen of the hair
    [InlineData(1, 2, "", "hair_02")] // glasses
    [InlineData(55, 2, "", "hair_00")] // a chicken's head over an afro
    [InlineData(55, 22, "", "hair_00")]
    [InlineData(55, 25, "", "hair_01")] // whiskers show below it
    [InlineData(55, 1, "9_14", "hair_01")]
    [InlineData(35, 2, "", "hair_00")] // a sombrero
    [InlineData(35, 22, "", "hair_22")]
    [InlineData(29, 2, "", "hair_02")] // a sweatband
    [InlineData(29, 10, "14", "hair_00")]
    [InlineData(29, 10, "9_14", "hair_00 hair_09")]
    [InlineData(29, 3, "", "hair_03")]
    public void Hair_does_not_grow_through_hats(int hat, int hair, string extra, string seen)
    {
        matchData.Instance.items[0] = new matchData.Items { head = hat, hair1 = hair, extraHair = extra };
        var figure = Figure();

        figure.InitialSetup(ScriptableCountry.Load("Brasil"), 0, 0, null, Captain, 0);

        Assert.Equal(seen, string.Join(' ', Worn(figure).Where(piece => piece.StartsWith("hair", StringComparison.Ordinal))));
        // The hat changes what is shown, not the haircut that he owns, so the full hair must
        // return without being assigned again.
        figure.AssignItem(0, "head", -1, -1, "", save: -1);
        Assert.Contains($"hair_{hair:00}", Worn(figure));
    }

    [Fact]
    public void A_captain_looks_the_same_after_the_program_was_started_again()
    {
        PlayerSaveData.Instance.states.Clear(); // newcomers wear something by chance
        // The id holds kind, number and extras: hair1_2_9_14 is haircut 2 with the further pieces
        // 9 and 14, and hair2_- is no beard. torso_5 leaves torso at -1, and the unknown kind
        // oddity is passed over.
        foreach (string item in new[] { "hair1_2_9_14", "hair2_-", "head_1", "snicker_7", "legs_3_t", "torso_5", "hands_6_o", "colorSkin_4_55311f", "balls_12", "oddity_5" })
            PlayerSaveData.Instance.SaveData(item, PlayerSaveData.state_type.equiped);
        // Owned but not equipped, so neither of these may appear on him.
        PlayerSaveData.Instance.SaveData("head_2", PlayerSaveData.state_type.owned);
        PlayerSaveData.Instance.SaveData("hair1_8", PlayerSaveData.state_type.owned);

        // Adding this component carries the saved states into items[0]; the figure must be dressed
        // after it.
        _ = new SceneObject("Scene").Add<GetSavedData>();
        var figure = Figure();
        figure.InitialSetup(ScriptableCountry.Load("Brasil"), 0, 0, null, Captain, 0);

        Assert.Equal(["hair_02", "hair_09", "hair_14", "head_01", "nose_1", "wristband_06"], Worn(figure));
        Assert.Equal(figure.coloresPiel[4], Part(figure, "Body")[0]!.Color);
        var worn = matchData.Instance.items[0];
        Assert.Equal((7, 3, 0, -1, 12), (worn.Snickers, worn.leg, worn.legType, worn.torso, worn.Ball));
    }

    // ---- numbers

    [Fact]
    public void Numbers_are_drawn_one_a_frame_and_a_shirt_gets_its_latest()
    {
        // The numbers are drawn in this scene, so it must run before they are asked for.
        OpenStudio();
        AddTextToTexture first = Shirt(), second = Shirt(), third = Shirt(), gone = Shirt();
        first.CreateAndAddTextToTexture(7, Color.White, -1);
        gone.CreateAndAddTextToTexture(8, Color.White, -1);
        second.CreateAndAddTextToTexture(17, Color.White, -1);
        third.CreateAndAddTextToTexture(71, Color.White, -1);
        // The second shirt asks again before its turn has come. It must be drawn once, with the
        // newer request.
        second.CreateAndAddTextToTexture(18, Color.White, 256);
        gone.Object.Destroy();

        var drawn = new List<int>();
        for (int frame = 0; frame < 4; frame++)
        {
            Game.AdvanceStep();
            drawn.Add(new[] { first, second, third }.Count(HasNumber));
        }

        // One more shirt each frame: the destroyed one costs no frame, and the double request
        // doesn't give a fourth drawing.
        Assert.Equal([1, 2, 3, 3], drawn);
        // A width of 256 belongs to the later request, so the earlier one was dropped.
        Assert.Equal(256, second.Object.Get<MeshRenderer>()!.Materials[1]!.Picture!.Width);

        var decal = first.Object.Get<MeshRenderer>()!.Materials[1]!;
        first.CreateAndAddTextToTexture(9, Color.White, -1);
        Game.AdvanceStep();
        Assert.Same(decal.Picture, first.Object.Get<MeshRenderer>()!.Materials[1]!.Picture); // no second one piles up
    }

    /// <summary>
    /// Slot 1 of the kit's materials is empty until a number has been drawn for it.
    /// </summary>
    private static bool HasNumber(AddTextToTexture shirt) => shirt.Object.Get<MeshRenderer>()!.Materials[1] != null;

    private static AddTextToTexture Shirt() => Figure().Object.Child("Kit")!.Get<AddTextToTexture>()!;

    private static void OpenStudio()
    {
        Scenes.Register("Studio", CameraTshirtNumber.AddTo);
        Scenes.Load("Studio");
        Game.AdvanceStep();
    }

    // ---- what can be seen of somebody

    private static skinner Figure()
    {
        var figure = new SceneObject("Figure");
        return FootballerModel.AddTo(figure);
    }

    /// <summary>
    /// Body and Kit belong to each figure and are left out, so that just the exchangeable pieces
    /// remain, sorted for comparison.
    /// </summary>
    private static string[] Worn(skinner figure)
    {
        var seen = new List<MeshRenderer>();
        figure.Object.GetAllBelow(seen);
        return [.. seen.Select(piece => piece.Object.Name).Where(name => name is not ("Body" or "Kit")).Order()];
    }

    /// <summary>
    /// The slots have fixed meanings. On the body 0 is the skin, 1 the legs and 5 the hair colour;
    /// on the kit 0 is the shirt, 1 the number and 2 the sneakers. A slot may be null.
    /// </summary>
    private static Material?[] Part(skinner figure, string name) => figure.Object.Child(name)!.Get<MeshRenderer>()!.Materials;
}
