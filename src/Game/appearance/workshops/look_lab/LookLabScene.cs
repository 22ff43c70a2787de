/*
 * Puts two footballers side by side, one dressed at random by customizales and one from the home
 * squad by skinnerForCustomizator. Both dressers sit on the workshop's root and get the same
 * column of controls through their common base, PreviewDresser. The swatches below the left column
 * act on the random man alone. Nothing is dressed during the build itself; the first looks are put
 * on by delayed calls.
 */
namespace Sevens.Appearance;

/// <summary>Builds the workshop "lookLab": one footballer for each of its two dressers, with their preview controls and the colour swatches.</summary>
internal static class LookLabScene
{
    private const float Left = 64, Right = 1296, Top = 140, ModelX = 0.45f;
    private const float SwatchStep = 51;

    public static void Build(SceneBuilder scene)
    {
        var shop = new Workshop(scene, "Look lab");
        var countries = ScriptableCountry.All;
        var random = shop.Root.Add<customizales>(look =>
        {
            look.model = Workshop.Footballer("Random man", -ModelX);
            // Kits lie in the order of the countries, so InitialTeamSelect(0) takes the first
            // country's light kit, and the Kit stepper walks through the countries.
            look.camisetas = [.. countries.Select(static country => country.camisetaLight!)];
            look.camisetasGoalie = [.. countries.Select(static country => country.camisetaArquero!)];
        });
        var squad = shop.Root.Add<skinnerForCustomizator>(static look => look.model = Workshop.Footballer("Squad man", ModelX));

        int member = 0;
        // The cursor moves before it is used, so the first call shows member 1 and the goalkeeper,
        // 0, comes seventh. The last two zeros choose the first kit for either role.
        void ShowNextMember() => squad.InitialSetup(squad.model, 0, member = (member + 1) % 7, 0, 0);
        // The left column's end is kept because the swatches go below it.
        float y = AddControls(shop, random, Left, "New look", () => random.InitialTeamSelect(0));
        AddControls(shop, squad, Right, "Next of the squad", ShowNextMember);
        AddSwatches(shop, "coloresPiel", Palette.Current.skin, y, static swatch => swatch.SetSkinToTheColor());
        AddSwatches(shop, "coloresPelo", Palette.Current.hair, y + Workshop.RowHeight, static swatch => swatch.SetToTheColor());

        // The models are made when the scene comes to life.
        random.CallLater(0, () => random.InitialTeamSelect(0));
        squad.CallLater(0, ShowNextMember);
    }

    /// <returns>The y below the last row.</returns>
    private static float AddControls(Workshop shop, PreviewDresser look, float x, string setUpText, Action setUp)
    {
        Workshop.Caption(shop.Root, look.GetType().Name, x, Top, 560, 42);
        shop.Button(shop.Root, setUpText, x, Top + 80, 300, setUp);
        // FullRandom is virtual, so the random man's button runs the override that also draws from
        // his own kit list.
        shop.Button(shop.Root, "All random", x + 320, Top + 80, 240, look.FullRandom);
        (string Name, Action Previous, Action Next)[] rows =
        [
            ("Hair", look.MinusOnePelo, look.PlusOnePelo), ("Hat", look.MinusOneAcc, look.PlusOneAcc), ("Nose", look.MinusOneNariz, look.PlusOneNariz),
            ("Face", look.MinusOneCara, look.PlusOneCara), ("Kit", look.MinusOneCamiseta, look.PlusOneCamiseta), ("Number", look.MinusOneNro, look.PlusOneNro),
        ];
        float y = Top + 160;
        foreach (var (name, previous, next) in rows)
        {
            shop.Stepper(name, x, y, previous, next);
            y += Workshop.RowHeight;
        }

        return y + 20;
    }

    /// <summary>
    /// ColorPicker climbs two parents to find its customizales, so the group must hang directly on
    /// the root and each swatch directly in the group.
    /// </summary>
    private static void AddSwatches(Workshop shop, string name, Color[] colors, float y, Action<ColorPicker> press)
    {
        var group = Workshop.Place(shop.Root, name, Left, y, colors.Length * SwatchStep, SwatchStep);
        for (int i = 0; i < colors.Length; i++)
        {
            var place = Workshop.Place(group, $"{name} {i}", i * SwatchStep, 0, SwatchStep - 3, SwatchStep - 3);
            var swatch = place.Add<ColorPicker>(static swatch => swatch.mat = Material.Person);
            // A press paints with the material's colour and not the picture's, so both are given
            // the same one.
            swatch.mat.Color = colors[i];
            swatch.picture = shop.Swatch(place, colors[i], () => press(swatch));
        }
    }
}
