/*
 * Turns the number under the strip's marker into the saved shirt number and draws it on the
 * captain. MarkerReader decides when: on a new cell it calls Choose, but only after a person has
 * scrolled, and then Mark.
 */
namespace Sevens.Economy;

/// <summary>Gives the captain the shirt number under the marker. A cell's first label holds its number.</summary>
public sealed class GetTargetUIText : MarkerReader
{
    /// <summary>Side of the number's texture, in pixels.</summary>
    public int textureSize = 256;

    public Func<FigureView?> findFigure = Scenes.Find<FigureView>;

    public static GetTargetUIText AddTo(Strip strip, Func<FigureView?>? figure = null) => strip.Object.Add<GetTargetUIText>(reader =>
    {
        reader.findFigure = figure ?? reader.findFigure;
        // Growing from 1 to 1.18 at 2.5 a second takes about 0.07 seconds.
        reader.maxSize = 1.18f;
        reader.scaleUpdate = 2.5f;
    });

    protected override void Mark(SceneObject cell, bool isChosen) => cell.GetBelow<Button>()!.ShownAs = isChosen ? ControlState.Focused : null;

    protected override void Choose(SceneObject cell)
    {
        // A label that is not a whole number leaves the record and the shirt as they were.
        if (!int.TryParse(cell.GetBelow<Label>()!.Text, out int number))
            return;
        var record = PlayerSaveData.Instance;
        record.camisetaNumber = number;
        record.Save();

        var country = OwnTeam.Country;
        var color = OwnTeam.Kit == 0 ? country.colorNumCamiseta : country.colorNumCamisetaSuplente;
        findFigure()?.Man.GetBelow<AddTextToTexture>()!.CreateAndAddTextToTexture(number, color, textureSize);
        Scenes.Find<PlayerRotations>()?.Rotate("number");
    }
}
