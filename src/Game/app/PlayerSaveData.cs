namespace Sevens.App;

/// <summary>The player's progress on this machine. Its fields are changed directly; nothing is kept until <see cref="Save"/>.</summary>
public sealed class PlayerSaveData : KvSerializable
{
    private static readonly GameSlot<PlayerSaveData> instance = new(() => new PlayerSaveData());

    // ---- the captain

    public int speed = 10;
    public int tackle = 10;
    public int precision = 10;

    // ---- money and energy

    public int coins = 1500;

    /// <summary>Won, but not yet counted into the balance.</summary>
    public int addedCoins;

    public float energy = 100;

    public bool easyController;

    public bool removeAdsPurchased;

    public int lvl = 1;
    public int win;
    public int lose;
    public int draw;
    public int currentXP;

    /// <summary>Short name of the player's own country.</summary>
    public string country = "";

    // ---- what a stat is worth: lowest and highest stat, and what they give

    public int speedMinCapacity;
    public int speedMaxCapacity;
    public float speedMinValue;
    public float speedMaxValue;
    public int tackleMinCapacity;
    public int tackleMaxCapacity;
    public float tackleMinValue;
    public float tackleMaxValue;
    public int precisionMinCapacity;
    public int precisionMaxCapacity;
    public float precisionMinValue;
    public float precisionMaxValue;

    // ---- matches played, for offers

    public int matchCounterForPacksAndSurprise;
    public int matchCounter;

    public static PlayerSaveData Instance => instance.Value;

    public void Save() { }

    public void AddCoins(int amount) => addedCoins += amount;

    public void UseCoins(int amount)
    {
        coins -= amount;
        EventManager.TriggerEvent("useCoins", EventManager.Instance.GetEventData());
    }

    public void UseEnergy(float amount) => energy = Math.Clamp(energy - amount, 0, 100);

    /// <summary>Metres a second that the captain is faster.</summary>
    public float GetPlayerSpeed(int speed) => Worth(speed, speedMinCapacity, speedMaxCapacity, speedMinValue, speedMaxValue);

    public float GetTackleSpeed(int tackle) => Worth(tackle, tackleMinCapacity, tackleMaxCapacity, tackleMinValue, tackleMaxValue);

    public float GetPrecision(int precision) => Worth(precision, precisionMinCapacity, precisionMaxCapacity, precisionMinValue, precisionMaxValue);

    private static float Worth(int stat, int lowest, int highest, float least, float most)
    {
        float share = lowest == highest ? 0 : Math.Clamp((stat - lowest) / (float)(highest - lowest), 0, 1);
        return float.Lerp(least, most, share);
    }
}
