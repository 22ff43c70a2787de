namespace Sevens.Economy;

/// <summary>The pack of two kinds of drink that can be bought once. Its parent is the pack's panel.</summary>
public sealed class IconEnergyStorePackHandler : DrinkOffer
{
    public string productID1 = "", productID2 = "";
    public int productCuantity1, productCuantity2;
    public Image? image1, image2;

    /// <summary>Show how many of each drink it holds, and the energy of one.</summary>
    public Label? cuantityText1, cuantityText2;

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        image1 = image;
        image2 = Part(it, "picture 2")?.Get<Image>();
        cuantityText1 = Part(it, "amount")?.Get<Label>();
        cuantityText2 = Part(it, "amount 2")?.Get<Label>();
    }

    public void SetProductIDs(string first, string second)
    {
        productID1 = first;
        productID2 = second;
    }

    public void SetProductCuantitys(int first, int second)
    {
        productCuantity1 = first;
        productCuantity2 = second;
    }

    public void SetImages(Sprite? first, Sprite? second)
    {
        Show(image1, first);
        Show(image2, second);
    }

    public void SetHealCuantitys(int first, int second)
    {
        cuantityText1?.Text = $"{productCuantity1} x +{first}";
        cuantityText2?.Text = $"{productCuantity2} x +{second}";
    }

    protected override void AddDrinks()
    {
        var record = PlayerSaveData.Instance;
        record.AddEnergyItem(productID1, productCuantity1, save: false);
        record.AddEnergyItem(productID2, productCuantity2, save: false);
        record.drinkPackBuyed = true;
        Object.Parent!.Active = false;
    }
}
