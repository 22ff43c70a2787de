namespace Sevens.Presentation;

/// <summary>Walks a vertical list of pause buttons with the first person's stick or the arrow keys. The list is ordered from the bottom up.</summary>
public sealed class IngamePauseButtonsHandler : Component
{
    /// <summary>Dead zone of the stick.</summary>
    private const float DeadZone = 0.2f;

    public List<buttonMenu> buttonMenu = [];

    private SimpleGameManager manager = null!;
    private int index;

    /// <summary>The stick has been back at rest since the last move.</summary>
    private bool rest = true;

    protected override void OnCreated() => manager = Scenes.Find<SimpleGameManager>()!;

    protected override void OnEnabled() => Highlight(0);

    protected override void OnFrame()
    {
        if (manager.gameInput[0] is not { } input)
            return;
        float tilt = input.GetAxis("Move Vertical");
        if (rest && (tilt < -DeadZone || Controls.KeyPressed(Key.Down)))
            Step(-1);
        else if (rest && (tilt > DeadZone || Controls.KeyPressed(Key.Up)))
            Step(1);
        else if (tilt == 0)
            rest = true;

        if (input.GetButtonDown("pass") || Controls.KeyPressed(Key.Enter))
            buttonMenu[index].DoAction();
    }

    private void Step(int by)
    {
        Highlight((index + by + buttonMenu.Count) % buttonMenu.Count);
        rest = false;
    }

    // Only the look changes; the buttons keep their states.
    private void Highlight(int chosen)
    {
        index = chosen;
        for (int i = 0; i < buttonMenu.Count; i++)
        {
            buttonMenu[i].activeAnim?.Active = i != index;
            buttonMenu[i].highligtedAnim?.Active = i == index;
        }
    }
}
