namespace Sevens.Economy;

/// <summary>
/// An offer of the day with its countdown. When its time is over the next of the list takes its place: one step,
/// however long the player was away. The save record keeps its number and its start.
/// </summary>
public abstract class LimitedOffer<TOffer> : Component where TOffer : class
{
    public string limitedJsonURL = "";

    /// <summary>The shop's list, whose records give the offers their look.</summary>
    public string resourcesJsonURL = "";

    public Countdown limitedText = null!;
    public IReadOnlyList<TOffer> limitedList = [];

    protected abstract ref DateTime Started { get; }

    protected abstract ref int Selected { get; }

    protected abstract int Minutes { get; }

    private bool IsOver => (TavrelBack.Instance.GetServerDateTimeNow() - Started).TotalMinutes > Minutes;

    protected abstract void Show(TOffer offer);

    protected override void OnEnabled() => LoadLimited();

    protected override void OnFrame() => UpdateLimited();

    public void LoadLimited()
    {
        limitedList = UtilsTools.ReadItems<TOffer>(limitedJsonURL);
        PlayerSaveData.Instance.CorrectDate(ref Started);
        bool isOver = IsOver;
        if (isOver)
        {
            Selected++;
            Started = TavrelBack.Instance.GetServerDateTimeNow();
        }

        if (Selected < 0 || Selected >= limitedList.Count)
            Selected = 0;
        if (isOver)
            PlayerSaveData.Instance.Save();
        Show(limitedList[Selected]);
        limitedText.Show(Started, Minutes);
    }

    public void UpdateLimited()
    {
        // Not under a pop-up: "Yes" to the old offer would buy the new one, at a price that nobody has checked.
        if (!IsOver)
            limitedText.Show(Started, Minutes);
        else if (MenuInput.Reaches(Object))
            LoadLimited();
    }
}
