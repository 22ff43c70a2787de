namespace Sevens.Economy;

/// <summary>Registers all menu pieces and pop-ups of the economy.</summary>
internal static class EconomyMenus
{
    public static void Register()
    {
        Purse.Register();
        ResultCoins.Register();
        ShopPopUps.Register();
        BagPopUp.Register();
        TrainingPopUp.Register();
        OfferPopUps.Register();
        StartScreenOffers.Register();
        TeamScreen.Register();
    }
}
