/*
 * Builds a match without players for its controllersManager, then waits for the key. Each press
 * clones the end screen and hands every clone the same two callbacks, which write the choice to
 * the label.
 */
namespace Sevens.DevTools;

/// <summary>Opens the end-of-match screen on the key R, once for each connected device, and shows which of its buttons was chosen.</summary>
public sealed class testEndGame : Component
{
    public Template endScreen = null!;
    public controllersManager controllersMan = null!;
    public endGameUI? endGameMan;
    public Label testingText = null!;

    internal static void Build(SceneBuilder scene)
    {
        // The match has to be built first, because the manager is searched for below the parent of
        // the match object.
        var controllers = EmptyPitch.Build(scene).Object.Parent!.GetBelow<controllersManager>(hidden: true)!;
        var line = Form.Area("line", Canvas.Make("End screen test", order: 2).Object, 360, 480, 1200, 120);
        var label = line.Add<Label>(static label =>
        {
            label.Text = "R opens the end screen";
            label.Size = 64;
            label.Color = Color.White;
            label.Effect = Style.TextEffect("on match");
        });
        line.Add<testEndGame>(test =>
        {
            test.endScreen = ResultScreens.Summary();
            test.controllersMan = controllers;
            test.testingText = label;
        });
    }

    public void Continue() => testingText.Text = "continuing...";

    public void End() => testingText.Text = "ending...";

    protected override void OnFrame()
    {
        // The key counts as pressed for the whole frame, so one press runs the loop to its end.
        // With no device connected nothing opens.
        for (int i = 0; Controls.KeyPressed(Key.R) && i < controllersMan.connectedCount; i++)
        {
            // The field keeps the last clone only.
            endGameMan = endScreen.Clone().Get<endGameUI>()!;
            endGameMan.controlMan = controllersMan;
            endGameMan.setCallbacks(Continue, End);
        }
    }
}
