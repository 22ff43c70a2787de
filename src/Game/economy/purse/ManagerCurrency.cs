namespace Sevens.Economy;

/// <summary>
/// The purse: shows coins and bills, and answers each grant event with icons that fly to their counter.
/// It also moves pending coins into the balance and saves, so a grant is complete only where a purse is shown.
/// </summary>
public sealed partial class ManagerCurrency : Component
{
    /// <summary>Listener id that is active on the event bus while a purse is shown.</summary>
    public const string BillsListener = "hardCoins";

    private const float CanvasUnitsPerScatter = 90;
    private const int PrizeStepOfTutorial = 2;

    public Label monedasText = null!, billetesText = null!;
    public Bump monedasAnim = null!, billsAnim = null!;

    /// <summary>Hidden templates of the flying icons; copies start where their template lies.</summary>
    public SceneObject monedaRight = null!, monedaLeft = null!, billeteRight = null!, billeteLeft = null!, energyRight = null!, energyLeft = null!;

    /// <summary>The icons in the air.</summary>
    public List<SceneObject> monedasContainerRight = [], monedasContainerLeft = [];

    // ---- where the icons fly: first the targets of the latest grant

    public SceneObject destinoRight = null!, destinoLeft = null!;
    public SceneObject destinoHardRight = null!, destinoHardLeft = null!, destinoSoftRight = null!, destinoSoftLeft = null!;
    public SceneObject destinoEnergyLeft = null!, destinoEnergyRight = null!;
    public SceneObject destinoEnergyLeftAway = null!, destinoEnergyRightAway = null!, destinoEnergyLeftPpalMenu = null!, destinoEnergyRightPpalMenu = null!;

    /// <summary>Most pairs of icons for one grant.</summary>
    public int maxItemsInScreen = 25;

    /// <summary>Which counters the running flight ends on.</summary>
    public bool updateCoins, updateBills, updateEnergy;

    /// <summary>Amount for each pair of icons.</summary>
    public int coinsDivisor = 20, billetesDivisor = 1, energyDivisor = 5;

    public int divisor;

    /// <summary>Seconds that the icons lie scattered, and seconds of their flight.</summary>
    public float esperaPrimerAnimacion = 2, duracionSegundaAnimacion = 3;

    /// <summary>The counter bumps so many seconds before the icons arrive.</summary>
    public float retrasoAnimacionContenedorMonedas = 0.535f, retrasoAnimacionContenedorBilletes = 0.6f, retrasoAnimacionContenedorEnergy = 0.535f;

    public float retrasoAnimacionContenedor;

    /// <summary>Scatter to the left, right, down and up, in steps of <see cref="CanvasUnitsPerScatter"/>.</summary>
    public float rangoAparicionIzquierda, rangoAparicionDerecha = 5.5f, rangoAparicionAbajo = 1, rangoAparicionArriba = 1;

    /// <summary>Overlays of the web shop; no scene has them.</summary>
    public SceneObject? fenrimoShopOpenContainer, purchaseResultContainer;

    private SceneObject templateRight = null!, templateLeft = null!;
    private int flights;
    private (int Coins, int Bills)? shown;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    /// <summary>Opens the shop at the coins: the answer to "not enough coins".</summary>
    public static void MoreCoins()
    {
        EventManager.TriggerEvent(GameEvents.TapButton);
        if (LoadMultipleScenes.Current?.OpenPopUp(PopUpUIID.popupMoreCoins) != null)
            ShopPopUps.TurnTo(ShopPopUps.CoinsTab);
    }

    protected override void OnFirstFrame()
    {
        fenrimoShopOpenContainer?.Active = false;
        purchaseResultContainer?.Active = false;
        TavrelBack.Instance.ADS_RequestAdRewarded(TavrelBack.ADS_REWARDED_PLACEMENT);
        TavrelBack.Instance.ADS_RequestAdInterstitial(TavrelBack.ADS_INTERSTITIAL_PLACEMENT);
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.UseCoins, onUseCoins);
        EventManager.StartListening(GameEvents.AddCoins, addSoftCoins);
        EventManager.StartListening(GameEvents.AddHardCoins, addHardCoins, BillsListener);
        EventManager.StartListening(GameEvents.AddEnergy, addEnergy);
        flights = 0;
        if (monedasContainerLeft.Count > 0 && monedasContainerRight.Count > 0)
            StartRoutine(Fly());
        else
            ShowBalance();
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.UseCoins, onUseCoins);
        EventManager.StopListening(GameEvents.AddCoins, addSoftCoins);
        EventManager.StopListening(GameEvents.AddHardCoins, addHardCoins, BillsListener);
        EventManager.StopListening(GameEvents.AddEnergy, addEnergy);
    }

    // The record can change without an event, such as when the cloud's replaces it.
    protected override void OnLateFrame()
    {
        if (flights == 0)
            ShowBalance();
    }

    private void ShowBalance()
    {
        if (shown == (Record.coins, Record.hardCoins))
            return;
        shown = (Record.coins, Record.hardCoins);
        monedasText.Text = Record.coins.ToString();
        billetesText.Text = Record.hardCoins.ToString();
    }

    // ---- events

    public void onUseCoins(EventData data) => ShowBalance();

    public void addSoftCoins(EventData data)
    {
        templateRight = monedaRight;
        templateLeft = monedaLeft;
        destinoRight = destinoSoftRight;
        destinoLeft = destinoSoftLeft;
        divisor = coinsDivisor;
        retrasoAnimacionContenedor = retrasoAnimacionContenedorMonedas;
        updateCoins = true;
        addCoins(Record.addedCoins);
        Record.ConfirmCoins();
        Record.Save();
        if (TutorialManager.FTUEstep != PrizeStepOfTutorial)
            EventManager.TriggerEvent(GameEvents.CoinsFall);
    }

    public void addHardCoins(EventData data)
    {
        templateRight = billeteRight;
        templateLeft = billeteLeft;
        destinoRight = destinoHardRight;
        destinoLeft = destinoHardLeft;
        divisor = billetesDivisor;
        retrasoAnimacionContenedor = retrasoAnimacionContenedorBilletes;
        updateBills = true;
        addCoins(Record.addedHardCoins);
        Record.addedHardCoins = 0;
        Record.Save();
    }

    public void addEnergy(EventData data)
    {
        templateRight = energyRight;
        templateLeft = energyLeft;
        (destinoRight, destinoLeft) = Scenes.Find<EnergyMaskHandler>() switch
        {
            { inPrincipalMenu: true } => (destinoEnergyRightPpalMenu, destinoEnergyLeftPpalMenu),
            { inAwayPlayer: true } => (destinoEnergyRightAway, destinoEnergyLeftAway),
            _ => (destinoEnergyRight, destinoEnergyLeft),
        };
        divisor = energyDivisor;
        retrasoAnimacionContenedor = retrasoAnimacionContenedorEnergy;
        updateEnergy = true;
        addCoins(Record.addedEnergy);
        Record.addedEnergy = 0;
        Record.Save();
    }

    // ---- the flight

    /// <summary>Lets the icons for an amount fly, with the settings of the latest grant.</summary>
    public void addCoins(int cantidad)
    {
        int pairs = cantidad < 1 ? 0 : Math.Clamp(cantidad / divisor, 1, maxItemsInScreen);
        for (int i = 0; i < pairs; i++)
        {
            monedasContainerLeft.Add(templateLeft.Clone(templateLeft.Parent));
            monedasContainerRight.Add(templateRight.Clone(templateRight.Parent));
        }

        StartRoutine(Fly());
    }

    private IEnumerator<Wait> Fly()
    {
        flights++;
        if (TutorialManager.FTUEstep == PrizeStepOfTutorial)
            yield return Wait.Seconds(1);
        foreach (var icon in monedasContainerLeft.Concat(monedasContainerRight))
            Scatter(icon);
        yield return Wait.Seconds(esperaPrimerAnimacion);

        SendTo(monedasContainerLeft, destinoLeft);
        SendTo(monedasContainerRight, destinoRight);
        yield return Wait.Seconds(duracionSegundaAnimacion - retrasoAnimacionContenedor);

        BumpIf(updateCoins, monedasAnim);
        BumpIf(updateBills, billsAnim);
        updateCoins = updateBills = updateEnergy = false;
        yield return Wait.Seconds(retrasoAnimacionContenedor);

        foreach (var icon in monedasContainerLeft.Concat(monedasContainerRight))
            icon.Destroy();
        monedasContainerLeft.Clear();
        monedasContainerRight.Clear();
        flights--;
        ShowBalance();
    }

    private void Scatter(SceneObject icon)
    {
        var place = (RectTransform)icon.Transform;
        var way = new Vector2(Chance.Show.Float(-rangoAparicionIzquierda, rangoAparicionDerecha), Chance.Show.Float(-rangoAparicionAbajo, rangoAparicionArriba));
        icon.Active = true;
        Tweens.Move(place, place.AnchoredPosition + way * CanvasUnitsPerScatter, esperaPrimerAnimacion * 0.7f);
    }

    // Each icon takes a little longer than the one before, so that they form a stream.
    private void SendTo(List<SceneObject> icons, SceneObject target)
    {
        for (int i = 0; i < icons.Count; i++)
        {
            float seconds = duracionSegundaAnimacion * float.Lerp(0.55f, 1, (i + 1f) / icons.Count);
            Tweens.Move(icons[i].Transform, target.Transform.Position, seconds).Ease(Ease.InOutQuad);
            Tweens.Scale(icons[i].Transform, 0.6f, seconds);
        }
    }

    private static void BumpIf(bool isDue, Bump counter)
    {
        if (!isDue)
            return;
        counter.Play();
        EventManager.TriggerEvent(GameEvents.CoinsLoaded);
    }
}
