/*
 * Sets up a plain camera and a Reader that does the testing. On each frame the Reader logs newly
 * pressed actions and answers any press on the player's joysticks; when the debug GUI is drawn it
 * writes out the current state of pointer, touches and players. Connecting and disconnecting reach
 * the log through events.
 */
using System.Text;

namespace Sevens.Showcase;

/// <summary>An input tester: shows the state of every device and logs each action. A press makes the gamepad rumble and light up.</summary>
internal static class ControlsScene
{
    /// <summary>
    /// Used for the log and for the screen alike, so a name added here shows up in both.
    /// </summary>
    private static readonly string[] actions =
    [
        "pass", "shot", "lob", "deeppass", "steal", "tackle", "push", "jump", "change", "run", "gkrush", "solvepass",
        "UIUp", "UIDown", "UILeft", "UIRight", "Select", "Back", "Options", "Next", "Previous",
    ];

    public static void Build(SceneBuilder scene)
    {
        scene.Add<Camera>("Camera", camera => camera.Background = Style.Color("night"));
        scene.Add<Reader>("Reader");
    }

    private sealed class Reader : Component
    {
        /// <summary>
        /// Kept and cleared for each drawing, rather than made anew.
        /// </summary>
        private readonly StringBuilder text = new();

        protected override void OnEnabled()
        {
            // The events are static and outlive this component. OnDisabled has to remove the same
            // handlers, or a disabled reader would go on logging, and enabling it again would log
            // each device twice.
            Controls.Connected += TellConnected;
            Controls.Disconnected += TellDisconnected;
        }

        protected override void OnDisabled()
        {
            Controls.Connected -= TellConnected;
            Controls.Disconnected -= TellDisconnected;
        }

        protected override void OnFrame()
        {
            foreach (var player in Controls.Players)
            {
                foreach (string action in actions)
                {
                    // Pressed is for the moment an action goes down and gives one log line, while
                    // the screen below uses Held and shows the action as long as it lasts.
                    if (player.Pressed(action))
                        Log.Info($"{player.Name}: {action}");
                }

                // Asks for any press, not just the actions listed above, so a joystick can answer
                // without a line in the log.
                if (!player.AnyPressed)
                    continue;
                foreach (var joystick in player.Joysticks)
                {
                    joystick.Rumble(0.3f, 0.6f, 0.2f, 0.2f);
                    joystick.Light = Style.Color("sun");
                }
            }
        }

        protected override void OnDebugGui()
        {
            text.Clear().Append($"Mouse {Pointer.Position:0}   wheel {Pointer.Wheel:0.0}   typed \"{Controls.Typed}\"\n");
            foreach (var touch in Pointer.Touches)
                text.Append($"Touch {touch.Id} at {touch.Position:0}\n");
            foreach (var player in Controls.Players)
            {
                text.Append($"\n{player.Name}{(player.HasKeyboard ? ", keyboard" : "")}");
                foreach (var joystick in player.Joysticks)
                    text.Append($", {joystick.Name} ({joystick.Id})");
                // The two axes are read afresh for each drawing and shown with two decimals; the
                // held actions follow on the same line.
                text.Append($"\n    move {player.Axis("Move Horizontal"):0.00} {player.Axis("Move Vertical"):0.00}   ");
                foreach (string action in actions)
                    text.Append(player.Held(action) ? action + "  " : "");
            }

            DebugGui.FontSize = 24;
            DebugGui.Label(new Rect(40, 40, 1200, 640), text.ToString());
        }

        private void TellConnected(Joystick joystick) => Log.Info($"Connected: {joystick.Name}, number {joystick.Id}");

        private void TellDisconnected(Joystick joystick) => Log.Info($"Disconnected: {joystick.Name}, number {joystick.Id}");
    }
}
