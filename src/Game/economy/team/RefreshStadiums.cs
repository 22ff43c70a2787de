namespace Sevens.Economy;

/// <summary>Shows the stadium in use again, after the question about another one has closed.</summary>
public sealed class RefreshStadiums : Component
{
    protected override void OnEnabled() => EventManager.StartListening(GameEvents.PopUpClosed, OnPopUpClosed);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.PopUpClosed, OnPopUpClosed);

    private void OnPopUpClosed(EventData data) => OnClick();

    public void OnClick()
    {
        foreach (var grid in Scenes.FindAll<ManagItemCreator>().Where(static grid => grid.canchas.Length > 0))
            grid.ShowLarge(matchData.Instance.items[0].stadium);
    }
}
