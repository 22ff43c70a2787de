namespace Sevens.Menus;

/// <summary>Shows an amount of coins gained in the OK pop-up.</summary>
public sealed class PopUpOkHandler : Component
{
    public Label coinsGained = null!;
    public Image? coinsImage;

    /// <summary>0 for a plain message, 1 for a gain.</summary>
    public List<SceneObject> background = [];

    public void ShowCoins(int coins)
    {
        coinsGained.Text = coins.ToString();
        ShowAmount(true);
        SetBackGround(1);
    }

    public void SetBackGround(int b) => background.ShowOnly(b);

    protected override void OnEnabled()
    {
        ShowAmount(false);
        SetBackGround(0);
    }

    private void ShowAmount(bool shown)
    {
        Object.Get<PopUpYesHandler>()?.areYousureCenter.Align = new Vector2(0.5f, shown ? 1 : 0.5f); // the amount takes the lower half
        coinsGained.Object.Active = shown;
        coinsImage?.Object.Active = shown;
    }
}
