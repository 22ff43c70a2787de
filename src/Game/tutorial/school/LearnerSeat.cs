namespace Sevens.Tutorial;

/// <summary>
/// The lessons read input player 0 only, so the keyboard and every pad feed that player while the tutorial runs.
/// Afterwards each device returns to its seat.
/// </summary>
[CallOrder(-200)] // before anybody reads the device in use
public sealed class LearnerSeat : Component
{
    // Taken at construction: the scene's controllersManager reseats everybody in its creation hook.
    private readonly InputPlayer? keyboardSeat = Controls.Players.FirstOrDefault(static player => player.HasKeyboard);
    private readonly (InputPlayer Seat, Joystick Pad)[] padSeats = [.. Controls.Players.SelectMany(static player => player.Joysticks.Select(pad => (player, pad)))];

    private static InputPlayer Learner => Controls.Player(0);

    protected override void OnCreated() => Gather();

    // A pad that comes or goes makes the controllersManager reseat everybody.
    protected override void OnFrame()
    {
        Gather();
        for (int i = 1; i < Learner.Joysticks.Count; i++)
        {
            if (Learner.Joysticks[i].IsPickedUp)
                MoveToFront(Learner.Joysticks[i]);
        }
    }

    private static void Gather()
    {
        Learner.HasKeyboard = true;
        if (Learner.Joysticks.Count == Controls.Joysticks.Count)
            return;
        foreach (var pad in Controls.Joysticks)
            Learner.Assign(pad);
    }

    /// <summary>Button prompts show the kind of a player's first pad.</summary>
    private static void MoveToFront(Joystick used)
    {
        foreach (var pad in Controls.Joysticks)
        {
            if (pad != used)
                Learner.Assign(pad);
        }

        TextPictures.Refresh();
    }

    protected override void OnDestroyed()
    {
        if (Learner.UsesKeyboard && keyboardSeat != null)
            Controls.LastUsed = keyboardSeat; // the menu goes on showing keys
        Learner.HasKeyboard = false;
        keyboardSeat?.HasKeyboard = true;
        foreach (var (seat, pad) in padSeats)
        {
            if (Controls.Joysticks.Contains(pad))
                seat.Assign(pad);
        }
    }
}
