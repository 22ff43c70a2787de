namespace Sevens.Appearance;

/// <summary>
/// Renders shirt numbers into textures; every scene with footballers needs one. Reading pixels back from the GPU is slow,
/// so it renders one per frame, newest request first.
/// </summary>
public sealed class CameraTshirtNumber : Component
{
    private const int StudioLayer = 31;
    private static readonly Color ink = Color.Parse("#17171f"), chalk = Color.Parse("#f7f6f1");

    public Camera cam = null!;
    public TextRenderer textMesh = null!;

    private readonly List<TShirtData> dataStack = [];
    private Routine? process;

    public static void AddTo(SceneBuilder scene) => Make();

    /// <summary>Adds one to the scene being built, or else to the active scene.</summary>
    public static void Make()
    {
        var studio = new SceneObject("ShirtNumbers");
        var text = new SceneObject("Text", studio) { Layer = StudioLayer }.Add<TextRenderer>(text => text.Enabled = false);
        var camera = new SceneObject("Camera", studio) { Transform = { LocalPosition = new Vector3(0, 0, -1) } }.Add<Camera>(camera =>
        {
            camera.Orthographic = true;
            camera.OrthographicSize = 0.5f;
            camera.Layers = 1u << StudioLayer;
            camera.Enabled = false;
        });
        studio.Add<CameraTshirtNumber>(numbers =>
        {
            numbers.cam = camera;
            numbers.textMesh = text;
        });
    }

    /// <summary>Queues a request, replacing any pending one for the same shirt.</summary>
    public void ProccessTexture(TShirtData request)
    {
        dataStack.RemoveAll(waiting => waiting.Shirt == request.Shirt);
        dataStack.Add(request);
        if (process is not { IsDone: false })
            process = StartRoutine(DrawAll());
    }

    private IEnumerator<Wait> DrawAll()
    {
        while (dataStack.Count > 0)
        {
            var request = dataStack[^1];
            dataStack.RemoveAt(dataStack.Count - 1);
            yield return Wait.NextFrame;
            if (request.Shirt.Exists())
                request.Shirt.Show(Draw(request));
        }
    }

    private Texture Draw(in TShirtData request)
    {
        if (cam.Target?.Width != request.Pixels)
            cam.Target = new Texture(request.Pixels, request.Pixels);
        bool isDark = request.Color.R + request.Color.G + request.Color.B < 1;
        textMesh.Text = request.Number.ToString();
        textMesh.Color = request.Color;
        textMesh.OutlineColor = isDark ? chalk : ink;
        textMesh.Size = request.Number < 10 ? 0.82f : 0.66f;
        textMesh.Outline = 0.033f;
        cam.Background = textMesh.OutlineColor.Faded(0);

        textMesh.Enabled = true; // enabled only for this draw, so that no other camera sees it
        cam.Draw();
        textMesh.Enabled = false;
        return cam.Target!;
    }

    /// <summary>A pending request for a shirt number.</summary>
    public readonly record struct TShirtData(AddTextToTexture Shirt, int Pixels, int Number, Color Color);
}
