namespace Sevens.App;

/// <summary>
/// The player's progress on this machine. Its fields are changed directly; nothing is kept until <see cref="Save"/>.
/// The file and the cloud hold them under their names and in this order. Read <see cref="Instance"/> anew each time:
/// a restored or reset record is another one.
/// </summary>
public sealed partial class PlayerSaveData : KvSerializable
{
    /// <summary>What the player has of each item that he has ever touched.</summary>
    public Dictionary<string, state_type> states = [];

    // ---- the captain

    public int stamina = 10;
    public int speed = 10;
    public int tackle = 10;
    public int precision = 10;

    // ---- money and energy

    public int coins = 1500;
    public int hardCoins = 30;

    /// <summary>Won, but not yet counted into the balance.</summary>
    public int addedCoins;

    /// <summary>The last gifts, for those who show them. They are counted already.</summary>
    public int addedHardCoins;

    public int addedEnergy;

    public float energy = 100;
    public bool easyController;

    // ---- when energy last came back and offers began, by the server's clock

    public DateTime energyDate;
    public DateTime coinLimitedDate;
    public DateTime drinkLimitedDate;
    public DateTime starterPackDate;
    public int coinLimitedSelected;
    public int drinkLimitedSelected;
    public bool coinPackBuyed;
    public bool drinkPackBuyed;

    /// <summary>Short name of the player's own country.</summary>
    public string country = "";

    // ---- level and results

    public int lvl = 1;
    public int win;
    public int lose;
    public int draw;

    /// <summary>Within the level.</summary>
    public int currentXP;

    // ---- belongings

    /// <summary>Drinks by product.</summary>
    public Dictionary<string, int> energyDrinks = [];

    public List<string> packsBuyed = [];
    public int camisetaNumber;
    public int formationSelected;

    // ---- what a stat is worth: lowest and highest stat, and what they give

    public int staminaMaxCapacity;
    public int staminaMinCapacity;
    public float staminaMinValue;
    public float staminaMaxValue;

    /// <summary>Most energy for each ten points of stamina.</summary>
    public int[]? staminaValues;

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

    // ---- offers

    /// <summary>Matches since the offered pack last changed.</summary>
    public int matchCounterForPacksAndSurprise;

    public int matchCounter;
    public bool appRated;

    /// <summary>The pack on offer. The first one never is.</summary>
    public int actualPack = 1;

    public int packsCuantity;

    // ---- missions, medals, trophies: see PlayerProgressData

    public Dictionary<string, int> PP_Mission_Progress = [];
    public List<string> PP_Mission_Claimed = [];
    public List<string> PP_Mission_Active = [];
    public List<string> PP_Medal_Achieved = [];
    public List<string> PP_Trophie_Winned = [];
    public int totalGoals;

    // ---- competitions

    public List<string> tournamentsUnlocked = [];
    public List<string> seasonsUnlocked = [];
    public int worldTourProgress = -1;

    public bool removeAdsPurchased;

    /// <summary>Transaction ids of the purchases whose goods this record holds.</summary>
    public List<string> grantedPurchases = [];

    public enum state_type { none = -1, toBuy = 0, owned = 1, watch_video = 2, equiped = 3 }

    // ---- items

    public void SaveData(string key, state_type state)
    {
        states[key] = state;
        Save();
    }

    /// <summary>The celebration that the captain wears: its number, 0 for none.</summary>
    public int getCheer()
    {
        foreach (var (item, state) in states)
        {
            if (state == state_type.equiped && item.Split('_') is ["cheer", var number, ..] && int.TryParse(number, out int cheer))
                return cheer;
        }

        return 0;
    }

    // ---- money

    /// <summary>They count once they are confirmed, or when the game starts again.</summary>
    public void AddCoins(int amount) => addedCoins += amount;

    public void ConfirmCoins()
    {
        coins += addedCoins;
        addedCoins = 0;
    }

    public void AddHardCoins(int amount)
    {
        hardCoins += amount;
        addedHardCoins += amount;
    }

    /// <summary>Whoever calls has looked whether there are enough.</summary>
    public void UseCoins(int amount)
    {
        coins -= amount;
        EventManager.TriggerEvent(GameEvents.UseCoins);
    }

    public void UseHardCoins(int amount)
    {
        hardCoins -= amount;
        EventManager.TriggerEvent(GameEvents.UseCoins);
    }

    // ---- energy

    public int MaxEnergy() => staminaValues is { Length: > 0 } values ? values[Math.Clamp(stamina / 10 - 1, 0, values.Length - 1)] : 100;

    public void AddEnergy(int amount)
    {
        energy = Math.Clamp(energy + amount, 0, MaxEnergy());
        addedEnergy = amount;
    }

    public void UseEnergy(float amount) => energy = Math.Clamp(energy - amount, 0, MaxEnergy());

    public void AddEnergyItem(string productID, int value, bool save = true)
    {
        energyDrinks[productID] = energyDrinks.GetValueOrDefault(productID) + value;
        if (save)
            Save();
    }

    public void QuitEnergyItem(string productID)
    {
        if (energyDrinks.GetValueOrDefault(productID) > 0)
            energyDrinks[productID]--;
    }

    // ---- results and experience

    public void AddWin()
    {
        win++;
        Save();
    }

    public void AddDraw()
    {
        draw++;
        Save();
    }

    public void AddLose()
    {
        lose++;
        Save();
    }

    /// <summary>One level at most. What goes beyond its need is lost.</summary>
    public void AddXp(int xp)
    {
        currentXP += xp;
        if (currentXP >= ParseExperienceLevel.GetInstance().GetXPForLvl(lvl))
        {
            currentXP = 0;
            lvl++;
        }

        Save();
    }

    // ---- offers

    public void setStarterPackTime()
    {
        starterPackDate = TavrelBack.Instance.GetServerDateTimeNow();
        Save();
    }

    /// <summary>Offers the next pack, if there is one.</summary>
    public void ChangePack()
    {
        if (actualPack >= packsCuantity - 1)
            return;
        actualPack++;
        matchCounterForPacksAndSurprise = 0;
        setStarterPackTime();
    }

    public void SetPacksCuantity(int count) => packsCuantity = count;

    // ---- competitions

    public void UnlockTournament(string id) => AddOnce(tournamentsUnlocked, id);

    public void UnlockSeason(string id) => AddOnce(seasonsUnlocked, id);

    public bool IsTournamentUnlocked(string id) => tournamentsUnlocked.Contains(id);

    public bool IsSeasonUnlocked(string id) => seasonsUnlocked.Contains(id);

    /// <summary>The player's own country; before he has chosen one, the first of all.</summary>
    public ScriptableCountry GetCountry()
    {
        var countries = Resources.LoadAll<ScriptableCountry>("Countries");
        return countries.FirstOrDefault(one => one.shortName == country) ?? countries[0];
    }

    // ---- the captain on the pitch

    /// <summary>Metres a second that he is faster.</summary>
    public float GetPlayerSpeed(int speed) => Worth(speed, speedMinCapacity, speedMaxCapacity, speedMinValue, speedMaxValue);

    public float GetTackleSpeed(int tackle) => Worth(tackle, tackleMinCapacity, tackleMaxCapacity, tackleMinValue, tackleMaxValue);

    public float GetPrecision(int precision) => Worth(precision, precisionMinCapacity, precisionMaxCapacity, precisionMinValue, precisionMaxValue);

    private static float Worth(int stat, int lowest, int highest, float least, float most)
    {
        float share = lowest == highest ? 0 : Math.Clamp((stat - lowest) / (float)(highest - lowest), 0, 1);
        return float.Lerp(least, most, share);
    }

    private static void AddOnce(List<string> list, string id)
    {
        if (!list.Contains(id))
            list.Add(id);
    }
}
