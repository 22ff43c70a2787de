namespace Sevens.Economy;

/// <summary>The drinks in the bag: one card for each, so three of a kind are three cards.</summary>
public sealed class ToolDrinkItemCreator : CatalogGrid<EnergyDrinkType, IconEnergyItemHandler>
{
    // Scroll offsets by position (see SetFocusLead), for an odd and an even number of drinks.
    private static readonly float[] oddLeads = [0.12f, 0.02f, 0.04f, -0.06f, 0.02f, -0.08f, 0, 0, -0.02f, -0.12f, -0.1f, -0.1f];
    private static readonly float[] evenLeads = [0.03f, -0.06f, -0.03f, -0.12f, -0.035f, -0.125f, -0.035f, -0.125f, -0.04f, -0.125f, -0.1f, -0.2f];

    public string resourcesJsonTypesURL = EnergyDrinkType.List;
    public List<EnergyDrinkType> types = [];

    protected override void OnEnabled()
    {
        ChargeTypes("");
        EventManager.StartListening(GameEvents.UpdateDrinkItems, OnUpdateDrinkItems);
    }

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.UpdateDrinkItems, OnUpdateDrinkItems);

    public void OnUpdateDrinkItems(EventData data) => ChargeTypes("");

    /// <summary>Rebuilds the grid.</summary>
    /// <param name="ID">The kind that <see cref="types"/> keeps; empty for all. The cards show every drink.</param>
    public void ChargeTypes(string ID)
    {
        Clear();
        var all = UtilsTools.ReadItems<EnergyDrinkType>(resourcesJsonTypesURL);
        types = [.. all.Where(type => ItemId.IsOf(type.productID, ID))];
        foreach (var type in all)
            icons.AddRange(Enumerable.Repeat(type, Math.Max(0, PlayerSaveData.Instance.energyDrinks.GetValueOrDefault(type.productID))));
        Start();
        if (icons.Count == 0)
            InstantiateEmpty();
    }

    /// <summary>Shows the placeholder of an empty bag, where its template lies.</summary>
    public void InstantiateEmpty() => Copy(emptyObject).Position = emptyObject.Position;

    protected override void Fill(IconEnergyItemHandler card, EnergyDrinkType record, int i)
    {
        card.SetDescription(record.description);
        card.SetImage(Resources.Load<Sprite>("Icons/drinks/" + record.productID));
        card.SetText(record.heal);
        card.SetProductID(record.productID);
        card.SetCoinsIcon(0);
        var leads = icons.Count % 2 == 1 ? oddLeads : evenLeads;
        SetFocusLead(card, leads[Math.Min(i, leads.Length - 1)]);
    }
}
