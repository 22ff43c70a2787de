/*
 * Sets up a camera, the sample objects and a column with one button for each sample. The samples
 * all start inactive, and a button turns its own on and the others off, so nothing is shown until
 * the first click. The typing and exit samples need several parts and have their own build
 * methods.
 */
namespace Sevens.DevTools;

/// <summary>Builds the scene of the small sample screens. A column of buttons shows one at a time.</summary>
internal static class SampleScene
{
    public static void Build(SceneBuilder scene)
    {
        scene.Add<controllersManager>("Controllers");
        var camera = scene.Add<Camera>("Camera", static camera => camera.Background = Style.Color("lagoon"));
        // GUIInterface finds the camera by this tag and rewinds the Film added below; without
        // either of them its first frame throws.
        camera.Tag = "MainCamera";
        camera.Transform.LocalPosition = new Vector3(0, 0, -6);
        camera.Add<Film>(static clip => clip.Length = 2);

        var canvas = Canvas.Make("Samples", order: 1).Object;
        SceneObject[] samples = [scene.Add<MainGui>("MainGui"), scene.Add<GUIInterface>("GUIInterface"), BuildTyping(scene), BuildExit(canvas), scene.Add<Menu>("Menu")];
        var form = Form.Inside(Form.Area("panel", canvas, 24, 610, 330, 446, "panel"));
        foreach (var sample in samples)
        {
            sample.Active = false;
            // Sets every sample, not only the two that change. A click on the button of the sample
            // already shown leaves it on.
            form.Button(() => Array.ForEach(samples, other => other.Active = other == sample), 280, sample.Name);
        }

        form.Button(DebugPanel.Leave, 280);
    }

    private static SceneObject BuildTyping(SceneBuilder scene)
    {
        var it = scene.Add("Typing");
        it.Add<Typing>(typing =>
        {
            typing.text = "Seven a side";
            // Typing counts from the start of the program, so the 12 letters are complete after 6
            // seconds, even if the sample is opened later.
            typing.speed = 2;
            typing.tm1 = Line(Color.White, Vector3.Zero);
            // The same text in black, moved a little to the right, down and back, serves as a
            // shadow.
            typing.tm2 = Line(Color.Black, new Vector3(0.05f, -0.05f, 0.1f));
        });
        return it;

        TextRenderer Line(Color color, Vector3 at) => new SceneObject("Text", it) { Transform = { LocalPosition = at } }.Add<TextRenderer>(text =>
        {
            text.Color = color;
            text.Size = 1;
        });
    }

    private static SceneObject BuildExit(SceneObject canvas)
    {
        var panel = Form.Area("ExitButton", canvas, 560, 440, 810, 180, "panel");
        var form = Form.Inside(panel);
        var exit = panel.Add<ExitButton>();
        form.Button(exit.ShowGUI, name: "Exit");
        // The buttons inside are made before AskGUI is assigned. That works because the lambda
        // reads it only when clicked.
        exit.AskGUI = form.NewLine().Group("question", () =>
        {
            form.Button(() => exit.AskGUI.Active = false, name: "Stay");
            form.Button(exit.quit, name: "End the program");
        });
        exit.AskGUI.Active = false;
        return panel;
    }
}
