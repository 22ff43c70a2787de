/*
 * Shows one stat of the captain as a bar and sells its next step. OnEnabled reads the prices, cap
 * and step size for its type, then UpdateMask derives the price, texts and button from the saved
 * value. A click runs Increase, which either asks for confirmation or offers the shop. Only the
 * confirmed answer, IncreaseAccepted, takes coins, raises the stat, stores the progress and
 * refreshes the bar.
 */
namespace Sevens.Economy;

/// <summary>The bar of one of the captain's stats, and the purchase of its next step.</summary>
public sealed class UpgradesMaskHandler : FillBar
{
    /// <summary>"stamina", "speed", "tackle" or "precision".</summary>
    public string type = "";

    public Bump? buyAnimation;

    /// <summary>Price of the next step, in coins.</summary>
    public int price;

    public Label priceText = null!;

    /// <summary>The stat's cap.</summary>
    public int cuantityMax = 100;

    public string jsonResourcesURL = "IconsData/upgrades";
    public int[] prices = [];

    /// <summary>What a step adds.</summary>
    public int fraction;

    /// <summary>Hidden at the cap, and for a stat without prices.</summary>
    public Button upgradeButton = null!;

    /// <summary>Shown at the cap.</summary>
    public SceneObject? atCap;

    // The stat's picture and name, for the question before a purchase.
    public Sprite? icon;
    public string nameKey = "";

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    public int Value() => type switch { "stamina" => Record.stamina, "speed" => Record.speed, "tackle" => Record.tackle, "precision" => Record.precision, _ => 0 };

    protected override void OnEnabled()
    {
        // If no entry has this type, prices stays empty, and UpdateMask then hides the button.
        foreach (var tuning in UtilsTools.ReadItems<UpgradeCustomization>(jsonResourcesURL).Where(tuning => tuning.type == type))
        {
            prices = [tuning.price1, tuning.price2, tuning.price3, tuning.price4, tuning.price5, tuning.price6, tuning.price7, tuning.price8, tuning.price9, tuning.price10];
            cuantityMax = tuning.maxCapacity;
            fraction = tuning.fraction;
            tuning.ApplyTo(Record);
        }

        // Sent after ApplyTo, so listeners find the tuning already in the record.
        if (type == "stamina")
            EventManager.TriggerEvent(GameEvents.UpdateEnergy);
        UpdateMask((float)Value() / cuantityMax);
    }

    /// <param name="p">Share of the bar to fill.</param>
    public void UpdateMask(float p)
    {
        // The price index grows with the value: with a cap of 100 and steps of 10, a value of 30
        // gives 300 / 100 = 3, the fourth price. At the cap no price is looked up and the last one
        // stays.
        bool canGrow = Value() < cuantityMax && prices.Length > 0;

        // In whole numbers: 70 / 100 * 10 comes out below 7 in some float arithmetic.
        if (canGrow)
            price = prices[Math.Clamp(Value() * fraction / cuantityMax, 0, prices.Length - 1)];
        destiny = p;
        priceText.Text = price.ToString();
        cuantityText.Text = $"{Value()}/{cuantityMax}";
        upgradeButton.Object.Active = canGrow;
        atCap?.Active = Value() >= cuantityMax;
    }

    public void Increase()
    {
        if (Money.CanPay(price, inBills: false))
        {
            string? gain = type == "stamina" ? string.Format(Texts.Get("training/more energy"), (int)Record.staminaMaxValue) : null;
            LoadMultipleScenes.Current?.ConfirmPopUp(nameof(PopUpUIID.popupYesNoLeft), IncreaseAccepted, icon, coins: price, itemdescription: nameKey,
                buttonText: Texts.Get("buy"), description: gain);
        }
        else
        {
            Money.OfferShop(PopUpUIID.popupYesNoLeft, MoreCoins);
        }

        EventManager.TriggerEvent(GameEvents.TapButton);
    }

    public void MoreCoins() => ManagerCurrency.MoreCoins();

    public void IncreaseAccepted()
    {
        EventManager.TriggerEvent(GameEvents.LockerComprado);
        buyAnimation?.Play();
        // Pay before UpdateMask runs, as that replaces price with the cost of the following step.
        Record.UseCoins(price);
        // The clamp cuts the last step short: 95 plus 10 under a cap of 100 becomes 100.
        Raise(Math.Clamp(Value() + fraction, 0, cuantityMax));
        PlayerProgressData.Store();
        UpdateMask((float)Value() / cuantityMax);

        // Read after Raise, so the step just bought counts.
        bool[] capped =
        [
            Record.speed >= Record.speedMaxCapacity, Record.tackle >= Record.tackleMaxCapacity,
            Record.precision >= Record.precisionMaxCapacity, Record.stamina >= Record.staminaMaxCapacity,
        ];
        // 1 is reported for each purchase, 2 as well while at least one stat is at its cap, and 3
        // as well when all four are; the purchase that completes the set reports all three.
        PlayerProgressData.newUpgrade(1);
        if (capped.Contains(true))
            PlayerProgressData.newUpgrade(2);
        if (!capped.Contains(false))
            PlayerProgressData.newUpgrade(3);
    }

    private void Raise(int value)
    {
        switch (type)
        {
            case "speed": Record.speed = value; break;
            case "tackle": Record.tackle = value; break;
            case "precision": Record.precision = value; break;
            case "stamina":
                Record.stamina = value;
                // Stamina also hands out energy, with staminaMaxValue read after the new value is
                // set.
                Money.GiveEnergy((int)Record.staminaMaxValue);
                break;
        }
    }
}
