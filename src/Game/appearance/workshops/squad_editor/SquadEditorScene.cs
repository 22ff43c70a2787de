/*
 * Lays out the squad editor as one column of steppers and text fields beside the preview. The
 * scene holds no editing logic: each stepper calls a pair of methods of customizationStage, and
 * the label or field made for a row is handed back to the stage. The stage must therefore exist
 * before the rows.
 */
namespace Sevens.Appearance;

/// <summary>Builds the workshop "squadEditor".</summary>
internal static class SquadEditorScene
{
    private const float Left = 1200, Top = 130, ModelX = -0.7f;

    public static void Build(SceneBuilder scene)
    {
        var shop = new Workshop(scene, "Squad editor");
        var countries = scene.Add("Country list").Add<countriesMenuManager>();
        var player = Workshop.Footballer("Player", ModelX);
        // Goalie and player get the same ModelX, so they would stand inside each other if both
        // were shown.
        var goalie = Workshop.Footballer("Goalie", ModelX);
        var stage = scene.Add("Stage").Add<customizationStage>(stage =>
        {
            stage.countriesMan = countries;
            stage.Player = player;
            stage.Goalie = goalie;
        });

        // Shared by the local functions below; each row takes the next place, so the order of the
        // statements is the order on the screen.
        float y = Top;
        stage.countryText = Row("Country", stage.PrevCountry, stage.NextCountry);
        stage.playerIndex = Row("Player", stage.PrevPlayer, stage.NextPlayer);
        stage.playerName = shop.Field(shop.Root, "Name", Left, NextRow());
        stage.nroCamiseta = shop.Field(shop.Root, "Number", Left, NextRow());
        stage.pielText = Row("Skin", stage.PrevPiel, stage.NextPiel);
        stage.caraText = Row("Face", stage.PrevCara, stage.NextCara);
        stage.narizText = Row("Nose", stage.PrevNariz, stage.NextNariz);
        stage.colorPeloText = Row("Hair colour", stage.PrevColorPelo, stage.NextColorPelo);
        stage.pelo1Text = Row("Hair", stage.PrevPelo, stage.NextPelo);
        stage.pelo2Text = Row("Hair 2", stage.PrevPelo2, stage.NextPelo2);
        stage.pelo3Text = Row("Hair 3", stage.PrevPelo3, stage.NextPelo3);
        stage.pelo4Text = Row("Hair 4", stage.PrevPelo4, stage.NextPelo4);
        stage.rotateText = Row("Turn", stage.rotateLess, stage.rotateMore);

        Label Row(string name, Action previous, Action next) => shop.Stepper(name, Left, NextRow(), previous, next);

        // Moves y on but returns its value from before: the first call gives 130 and leaves y one
        // row further down.
        float NextRow() => (y += Workshop.RowHeight) - Workshop.RowHeight;
    }
}
