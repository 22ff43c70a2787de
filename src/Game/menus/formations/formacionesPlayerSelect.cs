namespace Sevens.Menus;

/// <summary>Starts the match on anybody's "Select" once both sides have confirmed their formations.</summary>
[CallOrder(-1)] // before the two screens: the press that confirms the second formation must not start the match too
public sealed class formacionesPlayerSelect : PolledScreen
{
    public formacionesMenu p1 = null!, p2 = null!;
    public Button kickOff = null!;

    private bool BothAreReady => p1.actualMenuSection == formacionesMenu.menuSection.pressStart && p2.actualMenuSection == formacionesMenu.menuSection.pressStart;

    protected override void OnLateFrame()
    {
        if (kickOff.Object.Active = BothAreReady)
            Focus.Current = kickOff;
    }

    protected override void OnPress(int seat, MenuKey key)
    {
        if (key != MenuKey.Select || !BothAreReady)
            return;
        EventManager.TriggerEvent(GameEvents.UIStart);
        EventManager.TriggerEvent(GameEvents.Letsgo);
        formacionesMenu.LoadMatch();
    }
}
