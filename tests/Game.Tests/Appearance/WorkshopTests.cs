/*
 * Opens each look workshop in a menu started with the debug switch, works its controls and checks
 * what the figures show. Open and Leave frame these tests: Open sets the player's country and
 * waits for the scene, and Leave goes back to the menu and checks that the country is still the
 * same and no errors were met. The colour tests need no menu; they shift colours or convert them
 * there and back, and compare the results within a small tolerance.
 */
namespace Sevens.Tests.Appearance;

/// <summary>The three look workshops of the debug panel, and the colour toolbox.</summary>
public sealed class WorkshopTests
{
    [Fact]
    public void The_squad_editor_shows_every_squad_and_leaves_the_players_country_alone()
    {
        var menu = Open("squadEditor");
        var stage = Scenes.Find<customizationStage>()!;
        // The stage begins at the first country's keeper, and players go round in sevens. At man 7
        // the keeper is back and the next country follows. After 52 times 7 steps the first
        // country is on the stage again, which is why its keeper is edited below.
        for (int man = 1; man <= 52 * 7; man++)
        {
            stage.NextPlayer();
            if (man % 7 == 0)
                stage.NextCountry();
            Assert.Equal((man % 7 == 0, man % 7 != 0), (stage.Goalie.Active, stage.Player.Active));
        }

        var keeper = stage.countriesMan.selectByID(0).jugador[0];
        stage.nroCamiseta.Text = "42";
        stage.playerName.Text = "Bolo";
        // This is no number, so the 42 from before must stay.
        stage.nroCamiseta.Text = "4x";
        // 34 is the last haircut. The first piece goes round to 1, while the second goes round to
        // none, shown as "-".
        keeper.pelo = 34;
        keeper.pelo2 = 34;
        stage.NextPelo();
        stage.NextPelo2();
        Assert.Equal((42, "Bolo", 1, "-"), (keeper.numeroCamiseta, keeper.name, keeper.pelo, stage.pelo2Text.Text));
        Leave(menu);
    }

    [Fact]
    public void Two_numbers_in_a_row_turn_the_editors_captain_to_his_back_once()
    {
        var menu = Open("captainEditor");
        var model = Scenes.Find<forceAnimation>()!.Transform;
        menu.Click("number 3");
        menu.Seconds(1.2f);
        // The second click falls into the wait after the first and starts it anew: 2.2 seconds
        // after the first click he still faces forward.
        menu.Click("number 8");
        menu.Seconds(1);
        Assert.Equal(1, model.Forward.Z, 0.01);
        menu.Seconds(5);
        Assert.Equal(-1, model.Forward.Z, 0.01);
        Assert.Equal(8, Scenes.Find<CaptainCustomizeManager>()!.jugador.numeroCamiseta);
        Leave(menu);
    }

    [Theory]
    [InlineData("name", "skin 3")]
    [InlineData("hair", "item 4")]
    [InlineData("hair", "hair colour 7")]
    [InlineData("sneakers", "item 4")]
    [InlineData("accessories", "item 4")]
    [InlineData("cheers", "item 4")]
    public void Each_tab_of_the_captain_editor_changes_what_one_sees_and_keeps_nothing(string tab, string control)
    {
        var menu = Open("captainEditor");
        string before = Look();
        string record = JsonRecord.Write(PlayerSaveData.Instance);
        menu.Choose(tab);
        menu.Choose(control);
        Assert.NotEqual(before, Look());
        // Something not yet bought is only tried on at first. After buying, it takes another click
        // to be worn.
        if (Scenes.Find<CaptainConfirmBuy>() != null)
        {
            menu.Choose("Buy");
            menu.Click(control);
            Assert.True(menu.Find<CaptainItem>(control) is { buyed: true, equiped: true });
        }

        // Purchases in the editor stay there; the player's own record must read the same as
        // before.
        Assert.Equal(record, JsonRecord.Write(PlayerSaveData.Instance));
        Leave(menu);

        // The animation state is part of the look because a cheer may change no material. Pictures
        // are told apart by their hash codes.
        static string Look() => Scenes.Find<InstantiateTPose>()!.animator.StateId + string.Concat(Scenes.FindAll<MeshRenderer>().Select(static part =>
            part.Object.Name + string.Concat(part.Materials.OfType<Material>().Select(static paint => $"{paint.Color}{paint.Picture?.GetHashCode()}"))));
    }

    [Fact]
    public void Random_looks_pile_nothing_up()
    {
        var menu = Open("lookLab");
        var random = Scenes.Find<customizales>()!;
        var squad = Scenes.Find<skinnerForCustomizator>()!;
        int[] materials = new int[2];
        // The first round may still fill slots that were empty. Any growth in the second means
        // that dressing adds materials without removing the old ones.
        for (int round = 0; round < 2; round++)
        {
            for (int i = 0; i < 1000; i++)
            {
                random.InitialTeamSelect(i % 2);
                random.FullRandom();
                squad.InitialSetup(squad.model, i % 3, i % 7, i % 3, i % 2);
            }

            var parts = new List<MeshRenderer>();
            // Hidden parts are counted too, as leftovers could gather there unseen.
            random.model.GetAllBelow(parts, hidden: true);
            materials[round] = parts.Sum(static part => part.Materials.Length);
        }

        Assert.Equal(materials[0], materials[1]);
        menu.Click("coloresPiel 4");
        Assert.Equal(Palette.Current.skin[4], random.model.GetBelow<skinner>()!.Object.Child("Body")!.Get<MeshRenderer>()!.Materials[0]!.Color);
        Leave(menu);
    }

    /// <summary>
    /// Hue is in degrees: 120 turns red into green and 360 comes back to red. Saturation -100
    /// leaves a grey with three equal channels, and lightness 100 gives white.
    /// </summary>
    [Theory]
    // what is done to pure red: hue, saturation, lightness -> red, green, blue
    [InlineData(120, 0, 0, 0, 1, 0)]
    [InlineData(360, 0, 0, 1, 0, 0)]
    [InlineData(0, -100, 0, 0.5468f, 0.5468f, 0.5468f)]
    [InlineData(0, 0, 100, 1, 1, 1)]
    public void A_colour_is_shifted(float hue, float saturation, float lightness, float r, float g, float b)
    {
        Game.Reset();
        UtilsColor.AdjustColor(new Color(1, 0, 0, 1), 10, 10, 10); // the cache must not answer with this
        AssertNear(new Color(r, g, b, 1), UtilsColor.AdjustColor(new Color(1, 0, 0, 1), hue, saturation, lightness));
    }

    [Fact]
    public void Colours_come_back_from_HSV_and_HSL()
    {
        Game.Reset();
        for (int i = 0; i < 125; i++)
        {
            // The index counts through five levels of each channel, 5 x 5 x 5 colours. For 37 that
            // is red 0.5, green 0.5 and blue 0.25. Black, white and greys, which have no hue, are
            // among them.
            var color = new Color(i % 5 / 4f, i / 5 % 5 / 4f, i / 25 / 4f, 1);
            UtilsColor.RGBToHSV(color, out float h, out float s, out float v);
            AssertNear(color, UtilsColor.HSVTAoRGBA(h, s, v, 1));
            UtilsColor.RGBToHSL(color, out h, out s, out float l);
            AssertNear(color, UtilsColor.HSLTAoRGBA(h, s, l, 1));
        }
    }

    /// <summary>
    /// Colours are compared as points in space, which leaves out alpha and allows for rounding.
    /// </summary>
    private static void AssertNear(Color wanted, Color got) =>
        Assert.True(Vector3.Distance(new(wanted.R, wanted.G, wanted.B), new(got.R, got.G, got.B)) < 0.001f, $"{got} is not {wanted}");

    private static TestMenu Open(string workshop)
    {
        var menu = TestMenu.Start(new HeadlessPlatform { CommandLine = ["--debug"] });
        // A known country is set before the workshop loads, for Leave to find again at the end.
        OwnTeam.Country = ScriptableCountry.Load("Brasil");
        var load = Scenes.Load(workshop);
        // The load runs on over several frames, and the controls can be used once it is done and
        // the menu has settled.
        menu.Until(() => load.Done);
        menu.Settle();
        return menu;
    }

    private static void Leave(TestMenu menu)
    {
        menu.Press(Key.Escape);
        menu.WaitForMenu();
        Assert.Equal(ScriptableCountry.Load("Brasil"), OwnTeam.Country);
        Assert.Empty(menu.Errors);
    }
}
