/*
 * Moves a highlight through a list of buttons for one input player and presses the highlighted
 * one. The player is looked up once, on creation; without him the buttons are disabled and each
 * frame returns at once. Otherwise OnFrame reads his input and Move changes currentIndex and the
 * shown states.
 */
namespace Sevens.Menus;

/// <summary>A column of buttons that one input player walks through by himself, apart from the shared focus.</summary>
public sealed class ButtonNavigator : Component
{
    public Button[] buttons = [];
    public int currentIndex;

    /// <summary>Index of the input player.</summary>
    public int playerControl;

    private InputPlayer? player;

    protected override void OnCreated()
    {
        player = Controls.Players.ElementAtOrDefault(playerControl);
        Log.Info($"players {Controls.Joysticks.Count}");
        if (player != null)
            Move(0);
        else
            Array.ForEach(buttons, static button => button.Interactable = false);
    }

    protected override void OnFrame()
    {
        if (player == null)
            return;

        // Set anew each frame, so the button looks pressed for as long as "pass" is held.
        buttons[currentIndex].ShownAs = player.Held("pass") ? ControlState.Pressed : ControlState.Focused;
        if (player.Pressed("pass"))
            buttons[currentIndex].Press();
        else if (player.Pressed("Down"))
            Move(1);
        else if (player.Pressed("Up"))
            Move(-1);
    }

    private void Move(int by)
    {
        buttons[currentIndex].ShownAs = ControlState.Normal;
        // Adding the length keeps the sum from going negative, so the ends join: with three
        // buttons, -1 from 0 gives 2, and +1 from 2 gives 0.
        currentIndex = (currentIndex + by + buttons.Length) % buttons.Length;
        buttons[currentIndex].ShownAs = ControlState.Focused;
    }
}
