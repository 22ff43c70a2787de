namespace Sevens.Economy;

/// <summary>The two states of the drinks pop-up: tired when the energy is not enough for the next match, else fresh.</summary>
public sealed class DrinksBag : Component
{
    public SceneObject tired = null!, fresh = null!;
    public FigureView captain = null!;
    public Image fill = null!;
    public Label fullIn = null!;
    public Button shop = null!, play = null!;
    public ToolDrinkItemCreator drinks = null!;

    /// <summary>The footballers of the screen below. They hide while the bag is open, or the captain would stand in front of himself.</summary>
    private List<FigureView> covered = [];

    private Countdown countdown = null!;
    private bool? wasShort;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    // Too little energy for the match that is set up, or for the cheapest league match.
    private static bool IsShort =>
        Record.energy < Math.Max(MatchCost.Of(matchData.Instance.gameMode).Energy, ValuesUtility.Instance.energyConsumePerMatchSeason[0]);

    /// <summary>Closes the bag. On the start screen it goes on to the kinds of match; elsewhere the match waits behind it.</summary>
    public static void Play()
    {
        LoadMultipleScenes.Current!.CloseAllPoPUp(start: true);
        if (Scenes.Find<StartPages>() is { IsOnPlayPage: false } start)
            start.Play();
    }

    protected override void OnCreated() => countdown = new Countdown(fullIn, "energy/full in");

    protected override void OnEnabled()
    {
        wasShort = null;
        tired.Active = fresh.Active = false;
        Object.Get<PopUpSelectButtonHandler>()!.Select = null;
        covered = Scenes.FindAll<FigureView>();
        covered.Remove(captain);
    }

    protected override void OnDisabled() => ShowCovered(true);

    protected override void OnLateFrame()
    {
        ShowCovered(LoadMultipleScenes.Current?.TopPopUp == null); // true while the bag fades out
        if (wasShort != IsShort)
            ShowFace(IsShort);

        var values = ValuesUtility.Instance;
        double steps = Math.Ceiling((Record.MaxEnergy() - Record.energy) / values.energyRecoverCuantity);
        fullIn.Object.Active = steps > 0;
        countdown.Show(Record.energyDate - TavrelBack.Instance.GetServerDateTimeNow() + TimeSpan.FromSeconds(steps * values.energyRecoverSeconds));
    }

    private void ShowCovered(bool shown)
    {
        foreach (var figure in covered)
        {
            if (figure.Exists())
                figure.picture.Object.Active = shown;
        }
    }

    private void ShowFace(bool isShort)
    {
        wasShort = isShort;
        tired.Active = isShort;
        fresh.Active = !isShort;
        fill.Color = Style.Color(isShort ? "tomato" : "sun");
        captain.Play(isShort ? "Defeat Idle" : "Chicken Dance", 0);
        if (MenuInput.Reaches(Object))
            NavigableButttonManager.BeginAt(isShort ? drinks.scroller!.ButtonAt(0) ?? shop : play);
    }
}
