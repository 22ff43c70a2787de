namespace Sevens.Economy;

/// <summary>The close button of a web shop's overlay. It removes itself when pressed.</summary>
public sealed class ButtonCloseShopHandler : Component
{
    public Action onClickAction = static () => { };

    public void SetAction(Action action) => onClickAction = action;

    public void OnClick()
    {
        onClickAction();
        Object.Destroy();
    }
}
