/*
 * Renders Number as text with a temporary camera into a texture and puts that in the shirt's
 * number slot. This happens once, on the first frame, so Number and Color must be set before then.
 */
namespace Sevens.Showcase;

/// <summary>Gives a shirt its number, photographed from words in an empty corner of the world.</summary>
internal sealed class ShirtNumber : Component
{
    private const int Slot = 1;
    private const int StudioLayer = 31;
    private const int Side = 256;

    public int Number { get; set; }
    public Color Color { get; set; }

    protected override void OnFirstFrame() => Object.Get<MeshRenderer>()!.Materials[Slot]!.Picture = Photograph();

    private Texture Photograph()
    {
        // Dark digits get a light outline and the others a dark one: channels of 0.2, 0.2 and 0.3
        // add up to 0.7, below 1, so the outline is light.
        var edge = Color.R + Color.G + Color.B < 1 ? Color.Parse("#f7f6f1") : Color.Parse("#17171f");
        var studio = new SceneObject("Studio") { Layer = StudioLayer };
        studio.Add<TextRenderer>(words =>
        {
            (words.Text, words.Color, words.Outline, words.OutlineColor) = (Number.ToString(), Color, 0.033f, edge);
            words.Size = Number < 10 ? 0.82f : 0.66f;
        });
        var picture = new Texture(Side, Side);
        new SceneObject("Camera", studio) { Transform = { LocalPosition = new Vector3(0, 0, -1) } }.Add<Camera>(camera =>
        {
            (camera.Orthographic, camera.OrthographicSize, camera.Layers) = (true, 0.5f, 1u << StudioLayer);
            (camera.Background, camera.Target, camera.Enabled) = (edge.Faded(0), picture, false);
        }).Draw();
        // Takes the camera along, as its child; the picture lives on in the shirt.
        studio.Destroy();
        return picture;
    }
}
