namespace Sevens.App;

/// <summary>What training a stat costs and what it is worth on the pitch.</summary>
public sealed class UpgradeCustomization
{
    /// <summary>"stamina", "speed", "tackle" or "precision".</summary>
    public string type = "";

    public int minCapacity = 10;
    public int maxCapacity = 100;

    /// <summary>A step of training adds so much.</summary>
    public int fraction = 10;

    /// <summary>What the lowest and the highest stat give.</summary>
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

    // ---- stamina only: most energy at each step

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

    /// <summary>Tells the player's record what the stat is worth.</summary>
    public void ApplyTo(PlayerSaveData save)
    {
        switch (type)
        {
            case "stamina":
                (save.staminaMinCapacity, save.staminaMaxCapacity, save.staminaMinValue, save.staminaMaxValue) = (minCapacity, maxCapacity, minValue, maxValue);
                save.staminaValues = [value1, value2, value3, value4, value5, value6, value7, value8, value9, value10];
                break;
            case "speed":
                (save.speedMinCapacity, save.speedMaxCapacity, save.speedMinValue, save.speedMaxValue) = (minCapacity, maxCapacity, minValue, maxValue);
                break;
            case "tackle":
                (save.tackleMinCapacity, save.tackleMaxCapacity, save.tackleMinValue, save.tackleMaxValue) = (minCapacity, maxCapacity, minValue, maxValue);
                break;
            case "precision":
                (save.precisionMinCapacity, save.precisionMaxCapacity, save.precisionMinValue, save.precisionMaxValue) = (minCapacity, maxCapacity, minValue, maxValue);
                break;
        }
    }
}
