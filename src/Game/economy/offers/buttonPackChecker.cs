namespace Sevens.Economy;

/// <summary>
/// Runs the pack offer: shows its button when matches, level and time allow it, and moves on to the next pack when this one is
/// bought or over. While the store is closed it does nothing, so no offer begins or runs out.
/// </summary>
public sealed class buttonPackChecker : Component
{
    public ButtonPack button = null!;

    // The rules of the pack on offer; -1 and an empty id while there is none.
    public int timeInMinutes, level = -1, matches = -1;
    public string packID = "";

    /// <summary>The offer is off until this component is next enabled.</summary>
    public bool activefalse;

    /// <summary>Seconds since it was enabled.</summary>
    public float counter;

    public bool IsOnOffer => Purchases.IsStoreOpen && !activefalse && packID != "" && timeInMinutes != 0;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    /// <summary>Whether a window of so many minutes has run out. One of 0 or less never does, nor one that has not begun.</summary>
    public static bool IsOver(int minutes) =>
        minutes > 0 && Record.starterPackDate.Year > 1 && (TavrelBack.Instance.GetServerDateTimeNow() - Record.starterPackDate).TotalMinutes > minutes;

    protected override void OnEnabled()
    {
        EventManager.TriggerEvent(GameEvents.ButtonPackOnEnable);
        Restart();
    }

    protected override void OnFrame()
    {
        Check();
        counter += Time.Delta;
    }

    /// <summary>Reads the rules of the pack on offer and applies them from the start. It works while the start screen is hidden, too.</summary>
    public void Restart()
    {
        activefalse = false;
        counter = 0;
        Learn(PackSettings.Current() ?? new PackSettings { level = -1, matches = -1 });
        Check();
    }

    public void Learn(PackSettings pack)
    {
        packID = pack.packID;
        level = pack.level;
        matches = pack.matches;
        timeInMinutes = button.timeInMinutes = pack.timeInMinutes;
    }

    public void SwitchOff()
    {
        activefalse = true;
        ShowButton(false);
    }

    private void Check()
    {
        if (Purchases.IsStoreOpen && !activefalse)
            activefalse = !(checkMatches() && checkBuyed() && checkLevel() && checkTime());
        ShowButton(IsOnOffer);
    }

    private void ShowButton(bool shown)
    {
        if (!shown && button.Object.Active)
            button.changeSelected();
        button.Object.Active = shown;
    }

    // ---- the rules: each says whether the offer goes on

    private bool checkMatches() => Record.matchCounterForPacksAndSurprise >= matches;

    private bool checkBuyed() => !Record.packsBuyed.Contains(packID) || MoveOn();

    private bool checkLevel() => Record.lvl >= level;

    private bool checkTime()
    {
        if (timeInMinutes > 0 && Record.starterPackDate.Year == 1)
            Record.setStarterPackTime();
        Record.CorrectDate(ref Record.starterPackDate);
        return !IsOver(timeInMinutes) || MoveOn();
    }

    private static bool MoveOn()
    {
        Record.ChangePack();
        return false;
    }
}
