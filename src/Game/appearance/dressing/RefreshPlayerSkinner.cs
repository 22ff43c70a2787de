namespace Sevens.Appearance;

/// <summary>
/// Puts what the captain really wears on the <see cref="FigureView"/> of its object, or else on any shown footballer.
/// It does so whenever a pop-up closes: the shop may have changed his clothes.
/// </summary>
public sealed class RefreshPlayerSkinner : Component
{
    protected override void OnEnabled() => EventManager.StartListening(GameEvents.PopUpClosed, OnPopUpClosed);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.PopUpClosed, OnPopUpClosed);

    private void OnPopUpClosed(EventData data) => OnClick();

    public void OnClick() => (Object.Get<FigureView>()?.dresser ?? Scenes.Find<skinner>())?.SetIntialItems(0);
}
