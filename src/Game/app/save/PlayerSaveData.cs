namespace Sevens.App;

/// <summary>
/// The save data: the player's progress. Fields are changed directly and persist only on <see cref="Save"/>. File and cloud store
/// them by name, in this order. Do not cache <see cref="Instance"/>: a restore or reset replaces the object.
/// </summary>
public sealed partial class PlayerSaveData : KvSerializable
{
    /// <summary>Ownership state by item id; items that the player never touched are absent.</summary>
    public Dictionary<string, state_type> states = [];

    // ---- the captain

    public int stamina = 10;
    public int speed = 10;
    public int tackle = 10;
    public int precision = 10;

    // ---- money and energy

    public int coins = 1500;
    public int hardCoins = 30;

    /// <summary>Pending coins: won, but not yet added to the balance by <see cref="ConfirmCoins"/>.</summary>
    public int addedCoins;

    /// <summary>Recently gained bills, for display only; the balance already includes them. Likewise <c>addedEnergy</c>.</summary>
    public int addedHardCoins;

    public int addedEnergy;

    public float energy = 100;
    public bool easyController;

    // ---- server time of the last energy regeneration and of the start of each offer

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

    /// <summary>Experience gained since the current level began.</summary>
    public int currentXP;

    // ---- inventory

    /// <summary>Number of energy drinks owned, by product id.</summary>
    public Dictionary<string, int> energyDrinks = [];

    public List<string> packsBuyed = [];
    public int camisetaNumber;
    public int formationSelected;

    // ---- upgrade tables: each stat's range (Capacity) and its effect at both ends (Value)

    public int staminaMaxCapacity;
    public int staminaMinCapacity;
    public float staminaMinValue;
    public float staminaMaxValue;

    /// <summary>Maximum energy at stamina 10, 20 and so on.</summary>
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

    /// <summary>Index of the pack on offer. Pack 0 is never offered.</summary>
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

    /// <summary>
    /// Results that their league, cup, tour or challenge has not booked yet. They never go to the cloud or come from it: leagues and
    /// cups are files of one machine.
    /// </summary>
    public List<MatchResult> unbooked = [];

    /// <summary>Files of the leagues and cups that are paid for but not drawn yet, and of those whose prize is paid but which are not deleted yet. Local, too.</summary>
    public List<string> paidCompetitions = [], endedCompetitions = [];

    /// <summary>The captain has got his bills for signing in.</summary>
    public bool signInRewarded;

    /// <summary>The captain's name. Empty in a save of an older game.</summary>
    public string name = "";

    public CaptainVersion version = new();

    /// <summary>The kit, 0 to 3, that he picked for his own country; -1: the best that he owns.</summary>
    public int chosenKit = -1;

    /// <summary>0 in a save of an older game: see <see cref="TakeOverShirtsAndBeard"/>.</summary>
    public int edition;

    /// <summary>Keys of the latest challenges in <see cref="win"/>, <see cref="draw"/> and <see cref="lose"/>, so that no other machine counts them again.</summary>
    public List<string> countedChallenges = [];

    /// <summary>Keys of the latest challenges whose experience he has got, on whichever machine.</summary>
    public List<string> creditedChallenges = [];

    public enum state_type { none = -1, toBuy = 0, owned = 1, watch_video = 2, equiped = 3 }

    // ---- items

    public void SaveData(string key, state_type state)
    {
        states[key] = state;
        Save();
    }

    /// <summary>Number of the equipped goal celebration; 0 for none.</summary>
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

    /// <summary>Adds pending coins. They join the balance on <see cref="ConfirmCoins"/>, or when the save is next loaded.</summary>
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

    /// <summary>Spends coins. The caller must check the balance first.</summary>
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

    public bool HasFullEnergy() => energy >= MaxEnergy();

    /// <summary>No part of such a gift would be lost.</summary>
    public bool HasRoomForEnergy(int amount) => energy + amount <= MaxEnergy();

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

    /// <summary>Adds experience and saves. Kept on purpose: at most one level is gained, and the surplus is lost.</summary>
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

    // ---- dates from which time is counted

    /// <summary>
    /// A date in the future was saved while the clock was wrong, and would stop the count until then. The count begins now, and that is stored:
    /// otherwise it would begin anew at every start.
    /// </summary>
    public void CorrectDate(ref DateTime date)
    {
        var now = TavrelBack.Instance.GetServerDateTimeNow();
        if (date <= now)
            return;
        date = now;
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

    /// <returns>False if it was unlocked already.</returns>
    public bool UnlockTournament(string id) => AddOnce(tournamentsUnlocked, id);

    /// <returns>False if it was unlocked already.</returns>
    public bool UnlockSeason(string id) => AddOnce(seasonsUnlocked, id);

    public bool IsTournamentUnlocked(string id) => tournamentsUnlocked.Contains(id);

    public bool IsSeasonUnlocked(string id) => seasonsUnlocked.Contains(id);

    /// <summary>The player's own country, or the first in the list if none is chosen yet.</summary>
    public ScriptableCountry GetCountry() => ScriptableCountry.FindOrFirst(country);

    // ---- effect of the captain's stats in a match

    /// <summary>The captain's speed bonus in m/s for this stat value.</summary>
    public float GetPlayerSpeed(int speed) => Worth(speed, speedMinCapacity, speedMaxCapacity, speedMinValue, speedMaxValue);

    public float GetTackleSpeed(int tackle) => Worth(tackle, tackleMinCapacity, tackleMaxCapacity, tackleMinValue, tackleMaxValue);

    public float GetPrecision(int precision) => Worth(precision, precisionMinCapacity, precisionMaxCapacity, precisionMinValue, precisionMaxValue);

    private static float Worth(int stat, int lowest, int highest, float least, float most)
    {
        float share = lowest == highest ? 0 : Math.Clamp((stat - lowest) / (float)(highest - lowest), 0, 1);
        return float.Lerp(least, most, share);
    }

    private static bool AddOnce(List<string> list, string id)
    {
        if (list.Contains(id))
            return false;
        list.Add(id);
        return true;
    }
}
