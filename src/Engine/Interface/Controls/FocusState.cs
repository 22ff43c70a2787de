/*
 * Feeds typed text to the focused field, then turns direction and Select presses into moves and
 * clicks on the one shared Current. Text still arrives while OwnNavigation is off. Players are
 * handled in turn, so a later player's press starts from the control that an earlier one reached
 * in the same frame.
 */
namespace Sevens.Engine;

/// <summary>Built-in focus navigation and text input, run once per frame. See <see cref="Focus"/>.</summary>
internal sealed class FocusState
{
    private static readonly (string Action, Direction Direction)[] moves =
    [
        ("UILeft", Direction.Left), ("UIRight", Direction.Right), ("UIUp", Direction.Up), ("UIDown", Direction.Down),
    ];

    private bool wasTyping;

    public Selectable? Current { get; set; }
    public bool OwnNavigation { get; set; } = true;

    public void Run()
    {
        Write();
        if (!OwnNavigation)
            return;
        for (int i = 0; i < Controls.Players.Count; i++)
        {
            var player = Controls.Players[i];
            foreach (var (action, direction) in moves)
            {
                if (player.Pressed(action))
                    Move(direction);
            }

            // Checked after the moves: a direction and Select pressed in one frame click the newly
            // focused control.
            if (player.Pressed("Select") && Current is { IsUsable: true })
                Current.Click();
        }
    }

    private void Write()
    {
        var field = Current is TextField { IsUsable: true } found ? found : null;
        bool types = field != null || Game.Current.Interface.Debug.IsWriting;
        if (wasTyping != types)
            Controls.IsTyping = wasTyping = types;
        if (field != null && Controls.Typed != "")
            field.Type(Controls.Typed);
    }

    private void Move(Direction direction)
    {
        // An unusable control is not asked to handle the press, but the search still starts from
        // it. If nothing is found, the focus stays.
        if (!Current.Exists())
            Current = Focus.First;
        else if (!(Current.IsUsable && Current.Move(direction)) && Focus.Neighbour(Current, direction) is { } next)
            Current = next;
    }
}
