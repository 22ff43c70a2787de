namespace Sevens.Menus;

/// <summary>
/// Chooses one side's team in three steps: continent, country, kit. The team selection has two of them; Nations Cup, ranking and
/// online menu one each. Its screen decides what "Select" and "Back" mean. Each country that is shown goes into the match settings
/// at once. The player's own stays what it is.
/// </summary>
public sealed class CountryChooser : Component
{
    public enum View { None, Continent, Country }

    private const int Continents = 5;

    /// <summary>0 home, 1 away.</summary>
    public int side;

    /// <summary>False: the side keeps its kit.</summary>
    public bool choosesKit = true;

    public countriesUtilities.continent continentSelected = countriesUtilities.continent.America;

    /// <summary>Slot within the continent, -1 for none.</summary>
    public int countrySelected = -1;

    public StandAloneMenu menu = null!;
    public CountryChooserPanel panel = null!;

    /// <summary>Whether the mouse may browse now. Its screen sets this.</summary>
    public Func<bool> takesClicks = static () => false;

    /// <summary>A click on what is already chosen.</summary>
    public Action confirm = static () => { };

    /// <summary>Raised after each redraw of the country view.</summary>
    public event Action<ScriptableCountry>? CountryShown;

    public View Shows { get; private set; }
    public matchData.Team Team => side == 0 ? matchData.Instance.homeTeam : matchData.Instance.awayTeam;
    public ScriptableCountry Country => CountryAt(countrySelected);
    public int maxCountry => menu.countries.countriesCount((int)continentSelected);

    public ScriptableCountry CountryAt(int slot) => menu.countries.selectByContinentAndCountry((int)continentSelected, slot);

    protected override void OnEnabled()
    {
        if (countrySelected != -1)
            SetCountry();
    }

    private void SetCountry()
    {
        Team.country = Country; // not the property Country, which would save it as the player's own
        if (!LockerDataContainer.OwnsKit(Country, Team.camiseta))
            Team.camiseta = 0;
    }

    // ---- views

    /// <summary>Forgets the country and shows nothing.</summary>
    public void Clear()
    {
        Shows = View.None;
        countrySelected = -1;
        panel.ShowNothing();
    }

    /// <summary>Shows the map, and forgets the country.</summary>
    public void updateContinent()
    {
        Shows = View.Continent;
        countrySelected = -1;
        panel.ShowContinent(this);
    }

    public void updateCountry()
    {
        Shows = View.Country;
        SetCountry();
        if (side == 0)
        {
            menu.locker.SetSnicker();
            menu.locker.SetAccessory();
        }

        panel.ShowCountry(this);
        CountryShown?.Invoke(Country);
    }

    /// <summary>Shows a country that was chosen earlier, in its default kit.</summary>
    public void ShowCountry(int countryID)
    {
        continentSelected = (countriesUtilities.continent)countriesUtilities.getContinentByID(countryID);
        ShowSlot(countriesUtilities.getCountryByContinent(countryID));
    }

    private void ShowSlot(int slot)
    {
        countrySelected = slot;
        if (choosesKit)
            setUpgradeJersey();
        updateCountry();
    }

    /// <summary>The best kit that the player owns of the country. The goalkeeper keeps his.</summary>
    public void setUpgradeJersey() => Team.camiseta = LockerDataContainer.DefaultKit(Country);

    // ---- steps

    /// <summary>From the map to the continent's first country.</summary>
    public void EnterContinent()
    {
        ShowSlot(0);
        panel.FocusCountry();
        EventManager.TriggerEvent(GameEvents.UISelectContinent, intData: (int)continentSelected);
    }

    /// <summary>From a country back to the map.</summary>
    public void LeaveCountry()
    {
        updateContinent();
        EventManager.TriggerEvent(GameEvents.UICountryBack, intData: side);
    }

    /// <summary>The country is confirmed: the row of flags goes, and the footballer celebrates.</summary>
    public void Celebrate()
    {
        panel.HideControls();
        menu.celebrations.Animate(panel.figure);
    }

    /// <summary>Left and right browse continents or countries, up and down the kits. Other keys do nothing.</summary>
    public void Browse(MenuKey key)
    {
        switch (Shows, key)
        {
            case (View.Continent, MenuKey.Left): previousContinent(); break;
            case (View.Continent, MenuKey.Right): nextContinent(); break;
            case (View.Country, MenuKey.Left): previousCountry(); break;
            case (View.Country, MenuKey.Right): nextCountry(); break;
            case (View.Country, MenuKey.Up or MenuKey.Down) when choosesKit: changeCamiseta(down: key == MenuKey.Down); break;
        }
    }

    private void nextContinent() => GoToContinent(((int)continentSelected + 1) % Continents, 1);

    private void previousContinent() => GoToContinent(((int)continentSelected + Continents - 1) % Continents, -1);

    private void nextCountry() => GoToCountry((countrySelected + 1) % maxCountry, 1);

    private void previousCountry() => GoToCountry((countrySelected + maxCountry - 1) % maxCountry, -1);

    private void GoToContinent(int continent, int step)
    {
        continentSelected = (countriesUtilities.continent)continent;
        updateContinent();
        panel.AnimateContinent(step);
        EventManager.TriggerEvent(step > 0 ? GameEvents.UINextContinent : GameEvents.UIPrevContinent, intData: side);
    }

    private void GoToCountry(int slot, int step)
    {
        ShowSlot(slot);
        panel.AnimateCountry(step);
        panel.FocusCountry();
        var payload = EventManager.Instance.GetEventData(intData: side, stringData: Country.shortName);
        EventManager.TriggerEvent(step > 0 ? GameEvents.UINextCountry : GameEvents.UIPrevCountry, payload);
    }

    public void changeCamiseta(bool down)
    {
        Wobble.Blink(down ? panel.downButton : panel.upButton);
        Wear(LockerDataContainer.NextKit(Country, Team.camiseta, down));
    }

    public void Wear(int kit)
    {
        Team.camiseta = Team.camisetaArquero = kit;
        updateCountry();
        EventManager.TriggerEvent(GameEvents.UINext);
    }

    // ---- mouse

    public void ClickArrow(MenuKey key)
    {
        if (takesClicks())
            Browse(key);
    }

    public void ClickContinent(int continent)
    {
        if (!takesClicks())
            return;
        if (continent == (int)continentSelected)
            confirm();
        else
            GoToContinent(continent, 1);
    }

    /// <summary>On the map it also enters the continent.</summary>
    public void ClickCountry(int slot)
    {
        if (!takesClicks())
            return;
        bool wasChosen = slot == countrySelected;
        if (wasChosen || Shows == View.Continent)
            confirm();
        if (!wasChosen && slot != countrySelected)
            GoToCountry(slot, 1);
    }

    public void ClickKit(int kit)
    {
        if (takesClicks())
            Wear(kit);
    }
}
