namespace Sevens.Economy;

/// <summary>One of the five slots of the kit room's strip: an item's name, its price or state, and its preview.</summary>
public sealed class lockerItem : Component
{
    /// <summary>A state beside those of <see cref="LockerData"/>: for sale, but the player cannot afford it.</summary>
    public const int NotEnough = 3;

    public Label texto = null!, precio = null!;
    public SceneObject coinImage = null!, Buyed = null!, Equiped = null!, notEnough = null!;
    public LockerPreview preview = null!;
    public buttonMenu button = null!;

    public void Fill(string name, int price, int state)
    {
        texto.Text = name;
        ShowPrice(precio, price);
        changeState(state);
    }

    public static void ShowPrice(Label label, int price)
    {
        if (price == 0)
            label.Key = "Free";
        else
            label.Text = $"{price}";
    }

    private void changeState(int state)
    {
        Buyed.Active = state == LockerData.Bought;
        Equiped.Active = state == LockerData.Equipped;
        notEnough.Active = state == NotEnough;
        coinImage.Active = state is LockerData.NotBought or NotEnough;
        precio.Color = state == NotEnough ? Color.Parse("#FF6B6B") : Color.White;
        if (!coinImage.Active)
            precio.Key = state == LockerData.Bought ? "Purchased" : "Equipped";
    }
}
