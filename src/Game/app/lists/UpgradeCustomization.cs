namespace Sevens.App;

/// <summary>The upgrade table of one stat: its prices and its effect in a match. From "content/IconsData/upgrades.json".</summary>
public sealed class UpgradeCustomization
{
    /// <summary>"stamina", "speed", "tackle" or "precision".</summary>
    public string type = "";

    public int minCapacity = 10;
    public int maxCapacity = 100;

    /// <summary>Stat points added by one upgrade.</summary>
    public int fraction = 10;

    /// <summary>The effect at the lowest stat; <c>maxValue</c> is the one at the highest.</summary>
    public float minValue;

    public float maxValue = 10;

    // ---- price of each step

    public int price1 = 100;
    public int price2 = 200;
    public int price3 = 300;
    public int price4 = 400;
    public int price5 = 500;
    public int price6 = 600;
    public int price7 = 700;
    public int price8 = 800;
    public int price9 = 900;
    public int price10 = 1000;

    // ---- stamina only: maximum energy at each step

    public int value1;
    public int value2;
    public int value3;
    public int value4;
    public int value5;
    public int value6;
    public int value7;
    public int value8;
    public int value9;
    public int value10;

    /// <summary>Copies this stat's range and effect into the save data.</summary>
    public void ApplyTo(PlayerSaveData save)
    {
        switch (type)
        {
            case "stamina":
                save.staminaMinCapacity = minCapacity;
                save.staminaMaxCapacity = maxCapacity;
                save.staminaMinValue = minValue;
                save.staminaMaxValue = maxValue;
                save.staminaValues = [value1, value2, value3, value4, value5, value6, value7, value8, value9, value10];
                break;
            case "speed":
                save.speedMinCapacity = minCapacity;
                save.speedMaxCapacity = maxCapacity;
                save.speedMinValue = minValue;
                save.speedMaxValue = maxValue;
                break;
            case "tackle":
                save.tackleMinCapacity = minCapacity;
                save.tackleMaxCapacity = maxCapacity;
                save.tackleMinValue = minValue;
                save.tackleMaxValue = maxValue;
                break;
            case "precision":
                save.precisionMinCapacity = minCapacity;
                save.precisionMaxCapacity = maxCapacity;
                save.precisionMinValue = minValue;
                save.precisionMaxValue = maxValue;
                break;
        }
    }
}
