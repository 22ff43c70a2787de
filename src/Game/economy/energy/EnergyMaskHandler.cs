namespace Sevens.Economy;

/// <summary>An energy bar with its number. Energy refills by the server's clock whenever any bar is shown.</summary>
public sealed class EnergyMaskHandler : FillBar
{
    /// <summary>Which bar this is, for the purse's flying icons.</summary>
    public bool inPrincipalMenu, inAwayPlayer;

    /// <summary>The label reads "6 / 100" instead of "6".</summary>
    public bool showsCeiling;

    private (float Energy, int Ceiling) shown;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    protected override void OnEnabled()
    {
        OnUpdateEnergy(null);
        EventManager.StartListening(GameEvents.UpdateEnergy, OnUpdateEnergy);
    }

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.UpdateEnergy, OnUpdateEnergy);

    protected override void OnFrame()
    {
        checkDate();

        // The record can change without an event, such as when the cloud's replaces it.
        if (shown != (Record.energy, Record.MaxEnergy()))
            OnUpdateEnergy(null);
        base.OnFrame();
    }

    public void OnUpdateEnergy(EventData? data) => UpdateMask(Record.energy / Record.MaxEnergy());

    /// <param name="p">Share of the bar to fill.</param>
    public void UpdateMask(float p)
    {
        shown = (Record.energy, Record.MaxEnergy());
        cuantityText.Text = showsCeiling ? $"{(int)shown.Energy} / {shown.Ceiling}" : ((int)shown.Energy).ToString();
        if (shown.Ceiling >= 1)
            destiny = p;
    }

    /// <summary>Pays the refill steps that have passed. The part of a step that is left over is lost.</summary>
    public static void checkDate()
    {
        var values = ValuesUtility.Instance;
        Record.CorrectDate(ref Record.energyDate);
        var now = TavrelBack.Instance.GetServerDateTimeNow();
        double elapsed = (now - Record.energyDate).TotalSeconds;
        if (elapsed <= values.energyRecoverSeconds || Record.MaxEnergy() < 1)
            return;
        float steps = MathF.Floor((float)elapsed / values.energyRecoverSeconds);
        Record.energyDate = now;
        Record.AddEnergy((int)MathF.Min(values.energyRecoverCuantity * steps, Record.MaxEnergy())); // a new record's date is in the year 1
        Record.Save();
        EventManager.TriggerEvent(GameEvents.UpdateEnergy);
    }
}
